/** The application's icon among the others on the phone. The default one has no name. */
export type AppIconChoice = {
  readonly supported: boolean;
  current(): string | null;
  choose(name: string | null): Promise<void>;
};
