type Hearing = {
  /** Called with the whole text so far, which replaces that of the previous call. */
  onWords(words: string): void;
  /** Called last, also after an error. */
  onEnd(): void;
  /** Called if recognition fails, but not for silence. `lacksLanguage` is true if `getLanguage` may help. */
  onError(lacksLanguage: boolean): void;
};

export type Listening = {
  /** Stops listening. `onWords` may still be called for the last words. */
  stop(): void;
  /** Stops at once. No callback is called any more. */
  abort(): void;
};

/** Speech recognition on the device itself. Recordings never leave it. */
export type Speech = {
  /** If false, don't show any button for it. */
  readonly available: boolean;
  understands(language: string): Promise<boolean>;
  /** Downloads a language. Resolves to false if that continues in the background. Fails in the browser. */
  getLanguage(language: string): Promise<boolean>;
  /** Whether the microphone may be used. Asks the user if needed. */
  mayListen(): Promise<boolean>;
  listen(language: string, hearing: Hearing): Listening;
};
