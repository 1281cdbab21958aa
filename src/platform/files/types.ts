/** Writes the next piece of a file. */
export type WritePiece = (piece: string | Uint8Array) => Promise<void>;

/** Reads the text of a file piece by piece. Each call starts again from the beginning. */
export type ReadText = (take: (piece: string) => Promise<void>) => Promise<void>;

/** The application's private files. A path is a folder and a name: "Backups/May.json". */
export type Files = {
  /** The names of the files in a folder; empty if there is no such folder. */
  list(folder: string): Promise<string[]>;
  /** The paths of all files in all folders. */
  paths(): Promise<string[]>;
  /** The text of a file, or null if there is none. */
  read(path: string): Promise<string | null>;
  /**
   * Writes a file piece by piece, and creates its folder if needed. The file appears, and replaces one of the
   * same name, only after `produce` has resolved. If that fails or is interrupted, the old file stays as it
   * was.
   */
  write(path: string, produce: (write: WritePiece) => Promise<void>): Promise<void>;
  /** The bytes of a file as Base64, or null if there is none. */
  readBase64(path: string): Promise<string | null>;
  /** Writes a file from Base64, as `write` does. */
  writeBase64(path: string, content: string): Promise<void>;
  /** The address of a file for image views, or null if there is none. */
  addressOf(path: string): Promise<string | null>;
  /** Does nothing if there is no such file. */
  remove(path: string): Promise<void>;
};
