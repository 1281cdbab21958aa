/** Covers the application until its first screen is rendered. */
export type Splash = {
  /** Shows the splash screen until `lift`. Call this as early as possible. */
  hold(): void;
  /** Removes the splash screen. With `isCalm`, the next start has reduced motion, too. */
  lift(isCalm?: boolean): void;
};
