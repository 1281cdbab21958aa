import type { ReadText } from '@/platform/files/types';
import { type BackupContent, writeBackup } from '@/storage/backup/writeBackup';

/** A whole backup as one text, which the application writes in pieces. */
export async function backupText(content: BackupContent): Promise<string> {
  const pieces: string[] = [];
  await writeBackup(content, (text) => void pieces.push(text));
  return pieces.join('');
}

/** The whole text of a file that is read in pieces. */
export async function wholeText(read: ReadText | null): Promise<string> {
  const pieces: string[] = [];
  await read?.(async (piece) => void pieces.push(piece));
  return pieces.join('');
}
