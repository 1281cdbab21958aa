export type Shortcut = {
  readonly id: string;
  /** What it does, for lists of shortcuts. */
  readonly title: string;
  readonly input: string;
  /** "cmd" is Command on a Mac and Control elsewhere. */
  readonly modifiers: readonly ('cmd' | 'shift')[];
};

/** Shortcuts of a real keyboard. */
export type Keys = {
  readonly available: boolean;
  register(shortcuts: readonly Shortcut[]): void;
  /** The keys to press, such as "Ctrl + Alt + N". */
  keyNames(shortcut: Shortcut): string;
  /** The shortcuts in text fields. */
  readonly whileWriting: readonly { readonly title: string; readonly names: string }[];
  /** Calls the handler with the id of each registered shortcut that is pressed. */
  onKey(handler: (id: string) => void): { remove(): void };
  /**
   * Disables all keys except those that focus and press buttons, until the returned function is called, and clears
   * the selection. For a screen that covers the whole application, as shortcuts work wherever the focus is.
   */
  hold(): () => void;
  /** Resolves when the user releases the keys that are pressed now. */
  released(): Promise<void>;
};
