/** What is seen until there is a first screen. */
export type Splash = {
  /** Call it as soon as anything runs. */
  hold(): void;
  /** Call it when there is something to see. The next start moves less if this one is told to. */
  lift(isCalm?: boolean): void;
};
