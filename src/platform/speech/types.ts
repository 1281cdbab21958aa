type Hearing = {
  /** What was understood so far, in place of what came before. */
  onWords(words: string): void;
  /** Comes last, also after an error. */
  onEnd(): void;
  /**
   * Nothing was understood, or nothing could be heard. Silence is no error. `lacksLanguage` is true where
   * `getLanguage` may help.
   */
  onError(lacksLanguage: boolean): void;
};

export type Listening = {
  /** The last words still come. */
  stop(): void;
  /** Nothing more is told. */
  abort(): void;
};

/** Makes text of speech, on this device alone: nobody else ever gets to hear it. */
export type Speech = {
  /** Without it nothing is to offer it. */
  readonly available: boolean;
  understands(language: string): Promise<boolean>;
  /** Has a language fetched; false when that takes its time. Fails where nobody can from here. */
  getLanguage(language: string): Promise<boolean>;
  /** Asks for the microphone, where that is needed. */
  mayListen(): Promise<boolean>;
  listen(language: string, hearing: Hearing): Listening;
};
