export type SqlValue = string | number | null;

/**
 * One open connection. Calls that don't wait for each other run in any order. Whoever writes in
 * several steps does so behind the storage's queue: nothing here keeps two transactions apart.
 */
export type Database = {
  /** Runs one or several statements that take no parameters. */
  exec(script: string): Promise<void>;
  /** Runs one statement that returns nothing. */
  run(sql: string, params?: readonly SqlValue[]): Promise<void>;
  all<Row>(sql: string, params?: readonly SqlValue[]): Promise<Row[]>;
  /** Hands over each row of a long answer while the next is being read. */
  each<Row>(sql: string, take: (row: Row) => void): Promise<void>;
  close(): Promise<void>;
};

/**
 * The databases of the application, by file name. A database counts as one thing here, whatever
 * companion files its journal needs: they are listed, moved and removed with it.
 */
export type Databases = {
  /** Opens a database for reading and writing, and makes an empty one where there is none. */
  open(name: string): Promise<Database>;
  /** Opens a copy made earlier, only to read it. Fails where there is none. */
  openCopy(name: string): Promise<Database>;
  /** Copies an open database, as it stands, into a file of that name, in place of what it held. */
  backup(from: Database, name: string): Promise<void>;
  list(): Promise<string[]>;
  exists(name: string): Promise<boolean>;
  /** Makes a copy of a closed database by renaming it. A copy that has the new name is replaced. */
  move(from: string, to: string): Promise<void>;
  /** Does nothing where there is no such database. */
  remove(name: string): Promise<void>;
  /** The bytes of a closed database, for the user to keep. */
  read(name: string): Promise<Uint8Array>;
};
