/** What another application shared into this one. Anything may stand in it. */
export type SharedWords = { readonly text: string; readonly title?: string };

/** Tells everything shared, also what started the application, until the returned function is called. */
export type OnSharedWords = (listener: (shared: SharedWords) => void) => () => void;
