/** Pictures of maps that were drawn once. The system may throw them away at any time. */
export type MapPictures = {
  /** Whether maps can be drawn here. */
  readonly drawsMaps: boolean;
  /** The address of a picture that was kept, unless it is gone. */
  find(name: string): string | null;
  /** Keeps the file of a picture that was just taken. */
  keep(name: string, uri: string): Promise<void>;
  /** Throws all of them away. */
  clear(): void;
};
