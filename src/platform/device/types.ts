/** What this runs on, as somebody who helps needs to know it: never the name its owner gave it. */
export type Device = {
  readonly name: string;
  readonly system: string;
  /** Where widgets lie, and where the application's icon can be held. */
  readonly hasHomeScreen: boolean;
  /** Fingers can swipe on its screen. Where none do, a mouse finds the same under a note's •••. */
  readonly hasTouch: boolean;
  /** What people call it, within a sentence. */
  readonly itself: 'your phone' | 'this browser';
  /** Where its notes are kept, as the end of a sentence. */
  readonly place: 'on this phone' | 'in this browser';
  /** The same, as a heading. */
  readonly placeName: 'On this phone' | 'In this browser';
  /** Where its owner allows the application more, within a sentence. */
  readonly permissions: 'in Settings' | 'in this browser’s settings';
};
