/** A cache for pictures of maps. The system may delete them at any time. */
export type MapPictures = {
  /** Whether this build can draw maps. */
  readonly drawsMaps: boolean;
  /** The address of a cached picture, or null. */
  find(name: string): string | null;
  /** Moves the file of a new picture into the cache. */
  keep(name: string, uri: string): Promise<void>;
  /** Deletes all pictures. */
  clear(): void;
};
