// expo-sqlite as far as the application uses it, over Node's own SQLite.
import { join } from 'node:path';
import { backup, DatabaseSync, type SQLInputValue } from 'node:sqlite';
import { PHONE_FOLDER } from './folder';

export const defaultDatabaseDirectory = PHONE_FOLDER;

class Connection {
  constructor(readonly database: DatabaseSync) {}

  async execAsync(script: string) {
    this.database.exec(script);
  }
  async runAsync(sql: string, params: SQLInputValue[]) {
    return this.database.prepare(sql).run(...params);
  }
  async getAllAsync(sql: string, params: SQLInputValue[]) {
    return this.database.prepare(sql).all(...params);
  }
  async closeAsync() {
    this.database.close();
  }
}

export async function openDatabaseAsync(name: string) {
  return new Connection(new DatabaseSync(join(PHONE_FOLDER, name)));
}

type Backup = { sourceDatabase: Connection; destDatabase: Connection };

export async function backupDatabaseAsync({ sourceDatabase, destDatabase }: Backup) {
  const target = destDatabase.database.location();
  if (target) await backup(sourceDatabase.database, target);
}
