/** A text that another application shared into this one. Don't trust its content. */
export type IncomingShare = { readonly text: string; readonly title: string | null };

/** Calls the listener for each shared text, also for one that started the application. Returns what stops it. */
export type OnShare = (listener: (shared: IncomingShare) => void) => () => void;
