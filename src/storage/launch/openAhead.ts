import { databases, prepareDatabases } from '@/platform/database';
import { type Opened, openAndRead } from '../database/readNotes';

let opened: Promise<Opened> | null = null;

/**
 * Reads the notes while the rest of the application is still on its way, as soon as they are known to be
 * this window's. The launch takes them up.
 */
export async function openAhead(areOurs: Promise<boolean>): Promise<void> {
  prepareDatabases();
  if (!(await areOurs)) return;
  opened = openAndRead(databases);
  opened.catch(() => {}); // The launch hears of it.
}

export function takeOpened(): Promise<Opened> | null {
  const taken = opened;
  opened = null;
  return taken;
}
