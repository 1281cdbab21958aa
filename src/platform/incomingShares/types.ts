/** What another application shared into this one. Anything may stand in it. */
export type IncomingShare =
  { readonly text: string; readonly title?: string } | { readonly file: SharedFile };

export type SharedFile = {
  readonly address: string;
  readonly name?: string;
  readonly type?: string;
  readonly bytes?: number;
};

/** Tells everything shared, also what started the application, until the returned function is called. */
export type OnShare = (listener: (shared: IncomingShare) => void) => () => void;
