/** Words that another application shared into this one. Anything may stand in them. */
export type IncomingShare = { readonly text: string; readonly title: string | null };

/** Tells everything shared, also what started the application, until the returned function is called. */
export type OnShare = (listener: (shared: IncomingShare) => void) => () => void;
