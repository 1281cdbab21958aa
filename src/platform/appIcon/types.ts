/** The application's icon on the home screen. The default one is null. */
export type AppIconChoice = {
  readonly supported: boolean;
  current(): string | null;
  choose(name: string | null): Promise<void>;
};
