/** What another application sent to this one. Don't trust its content. */
export type IncomingShare =
  | { readonly text: string; readonly title: string | null }
  | { readonly file: string; readonly name: string };

/**
 * Calls the listener for each shared text, and for each file that was shared or opened, also for one that started the
 * application. Returns what stops it.
 */
export type OnShare = (listener: (shared: IncomingShare) => void) => () => void;
