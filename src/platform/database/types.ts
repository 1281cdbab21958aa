export type SqlValue = string | number | null;

/**
 * An open connection. Calls that aren't awaited may run in any order, and nothing here keeps two transactions
 * apart: run those through the saver's queue.
 */
export type Database = {
  /** Runs one or several statements that take no parameters. */
  exec(script: string): Promise<void>;
  /** Runs one statement that returns nothing. */
  run(sql: string, params?: readonly SqlValue[]): Promise<void>;
  all<Row>(sql: string, params?: readonly SqlValue[]): Promise<Row[]>;
  /** Passes each row of a long result to `take` while the next is being read. */
  each<Row>(sql: string, take: (row: Row) => void): Promise<void>;
  close(): Promise<void>;
};

/**
 * The application's databases, by file name. Journal files belong to their database, and are moved and
 * removed with it.
 */
export type Databases = {
  /** Opens a database for reading and writing. Creates it if there is none. */
  open(name: string): Promise<Database>;
  /** Opens a copy only for reading. Fails if there is none of that name. */
  openCopy(name: string): Promise<Database>;
  /** Copies an open database into a file of this name, and replaces that file if it exists. */
  backup(from: Database, name: string): Promise<void>;
  list(): Promise<string[]>;
  exists(name: string): Promise<boolean>;
  /** Renames a closed database, and replaces a copy that already has the new name. */
  move(from: string, to: string): Promise<void>;
  /** Does nothing if there is no such database. */
  remove(name: string): Promise<void>;
  /** The bytes of a closed database. */
  read(name: string): Promise<Uint8Array>;
};
