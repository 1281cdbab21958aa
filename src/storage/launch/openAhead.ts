import { databases, prepareDatabases } from '@/platform/database';
import { type Opened, openAndRead } from '../database/readNotes';

let opened: Promise<Opened> | null = null;

/**
 * Reads the notes while the rest of the application is still loading, unless another window has them open.
 * The launch takes the result.
 */
export async function openAhead(isOnlyWindow: Promise<boolean>): Promise<void> {
  prepareDatabases();
  if (!(await isOnlyWindow)) return;
  opened = openAndRead(databases);
  opened.catch(() => {}); // The launch handles the error.
}

export function takeOpened(): Promise<Opened> | null {
  const taken = opened;
  opened = null;
  return taken;
}
