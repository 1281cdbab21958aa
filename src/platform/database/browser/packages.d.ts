// Types for the parts of wa-sqlite that are used here. Numbers for files, databases and statements are handles,
// and unnamed results are SQLite's result codes.

declare module 'wa-sqlite/wa-sqlite' {
  type Program = { readonly HEAPU8: Uint8Array };
  type Options = {
    instantiateWasm(
      imports: WebAssembly.Imports,
      done: (instance: WebAssembly.Instance, module: WebAssembly.Module) => void,
    ): object;
  };
  const start: (options: Options) => Promise<Program>;
  export default start;
}

declare module 'wa-sqlite/sqlite-api' {
  type Value = string | number | null;
  type Sqlite = {
    vfs_register(files: object, isDefault?: boolean): number;
    open_v2(name: string, flags?: number, files?: string): Promise<number>;
    close(database: number): Promise<number>;
    exec(database: number, script: string): Promise<number>;
    statements(database: number, sql: string): AsyncIterable<number>;
    bind_collection(statement: number, values: readonly Value[]): number;
    step(statement: number): Promise<number>;
    column_names(statement: number): string[];
    row(statement: number): Value[];
    column_text(statement: number, column: number): string;
    column_blob(statement: number, column: number): Uint8Array<ArrayBuffer>;
  };
  export const SQLITE_OPEN_DELETEONCLOSE: number;
  export const SQLITE_ROW: number;
  export function Factory(program: object): Sqlite;
}

declare module 'wa-sqlite/AccessHandlePoolVFS' {
  /** The browser's private files. */
  export class AccessHandlePoolVFS {
    static create(folder: string, program: object): Promise<AccessHandlePoolVFS>;
    xRead(file: number, to: number, length: number, low: number, high: number): number;
    jRead(file: number, to: Uint8Array, offset: number): number;
    jDelete(name: string, isDurable: 0 | 1): number;
  }
}

declare module 'wa-sqlite/MemoryVFS' {
  type File = { pathname: string; flags: number; size: number; data: ArrayBufferLike };
  export class MemoryVFS {
    constructor(name: string, program: object);
    readonly mapNameToFile: Map<string, File>;
  }
}
