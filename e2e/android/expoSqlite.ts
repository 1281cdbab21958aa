// Implements the parts of expo-sqlite that the application uses with Node's SQLite.
import { join } from 'node:path';
import { backup, DatabaseSync, type SQLInputValue, type StatementSync } from 'node:sqlite';
import { PHONE_FOLDER } from './folder';

export const defaultDatabaseDirectory = PHONE_FOLDER;

class Statement {
  constructor(readonly statement: StatementSync) {}

  async executeAsync(params: SQLInputValue[]) {
    const rows = this.statement.all(...params);
    return {
      getAllAsync: async () => rows,
      async *[Symbol.asyncIterator]() {
        yield* rows;
      },
    };
  }
  async finalizeAsync() {}
}

class Connection {
  constructor(readonly database: DatabaseSync) {}

  async execAsync(script: string) {
    this.database.exec(script);
  }
  async prepareAsync(sql: string) {
    return new Statement(this.database.prepare(sql));
  }
  async closeAsync() {
    this.database.close();
  }
}

export async function openDatabaseAsync(name: string, options?: { useNewConnection?: boolean }) {
  if (!options?.useNewConnection) {
    throw new Error('Whoever opens this database too would share its connection and its end.');
  }
  return new Connection(new DatabaseSync(join(PHONE_FOLDER, name)));
}

type Backup = { sourceDatabase: Connection; destDatabase: Connection };

export async function backupDatabaseAsync({ sourceDatabase, destDatabase }: Backup) {
  await backup(sourceDatabase.database, destDatabase.database.location() ?? '');
}
