/** Takes the next piece of a file. */
export type WritePiece = (piece: string | Uint8Array) => Promise<void>;

/** Gives the text of a file piece by piece, and again from its beginning each time it is called. */
export type ReadText = (take: (piece: string) => Promise<void>) => Promise<void>;

/** Files that the application keeps for itself. A path is a folder and a name: "Backups/May.json". */
export type Files = {
  /** The names of the files in a folder, and none where there is no such folder. */
  list(folder: string): Promise<string[]>;
  /** The paths of all files, in whatever folder. */
  paths(): Promise<string[]>;
  /** The text of a file, or null where there is none. */
  read(path: string): Promise<string | null>;
  /**
   * Writes a file piece by piece, and makes its folder when needed. Only once `produce` has ended does
   * the file appear, in place of one of that name. Cut off before, or failing, it leaves that one whole
   * and takes up no room.
   */
  write(path: string, produce: (write: WritePiece) => Promise<void>): Promise<void>;
  /** The bytes of a file as Base64, or null where there is none. */
  readBase64(path: string): Promise<string | null>;
  /** Writes a file from Base64, as `write` does. */
  writeBase64(path: string, content: string): Promise<void>;
  /** The address under which an image view finds a file, or null where there is none. */
  addressOf(path: string): Promise<string | null>;
  /** Does nothing where there is no such file. */
  remove(path: string): Promise<void>;
};
