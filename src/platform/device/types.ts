/** The device, for support requests and for texts. Never contains the name that its owner gave it. */
export type Device = {
  readonly name: string;
  readonly system: string;
  /** Whether there is a home screen, with widgets and a menu on the application's icon. */
  readonly hasHomeScreen: boolean;
  /** Whether the user can swipe. What a swipe does is also in a note's ••• menu. */
  readonly hasTouch: boolean;
  /** The device within a sentence. */
  readonly itself: 'your phone' | 'this browser';
  /** The place of its notes, at the end of a sentence. */
  readonly place: 'on this phone' | 'in this browser';
  /** The place of its notes, as a heading. */
  readonly placeName: 'On this phone' | 'In this browser';
  /** The place where the owner changes the application's permissions, within a sentence. */
  readonly permissions: 'in Settings' | 'in this browser’s settings';
};
