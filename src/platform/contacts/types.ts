type PickedPhone = { readonly name: string; readonly phone: string };

export type PhonePicker = {
  /** Without it nothing is to offer one. */
  readonly available: boolean;
  /** Lets the user choose somebody's number among their contacts; null when they chose none. */
  pickPhone(): Promise<PickedPhone | null>;
};
