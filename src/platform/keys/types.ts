export type Shortcut = {
  readonly id: string;
  /** What it does, for a phone that lists its shortcuts. */
  readonly title: string;
  readonly input: string;
  /** "cmd" is whichever key commands on this machine. */
  readonly modifiers: readonly ('cmd' | 'shift')[];
};

/** Shortcuts of a real keyboard. */
export type Keys = {
  readonly available: boolean;
  register(shortcuts: readonly Shortcut[]): void;
  /** How to press it, as people write it: "Ctrl + Alt + N". */
  nameOf(shortcut: Shortcut): string;
  /** What keys do in a text field, besides typing. */
  readonly whileWriting: readonly { readonly title: string; readonly names: string }[];
  /** Calls the handler with the id of each registered shortcut that is pressed. */
  onKey(handler: (id: string) => void): { remove(): void };
  /**
   * Until the returned function is called, keys do nothing but reach and press a button. For what lies
   * over the whole application: shortcuts work wherever the focus is.
   */
  hold(): () => void;
  /** Waits until the keys that are pressed now are no longer held. */
  released(): Promise<void>;
};
