type PickedPhone = { readonly name: string; readonly phone: string };

export type PhonePicker = {
  /** If false, don't show any button for it. */
  readonly available: boolean;
  /** Lets the user choose a phone number from their contacts; null if they cancel. */
  pickPhone(): Promise<PickedPhone | null>;
};
