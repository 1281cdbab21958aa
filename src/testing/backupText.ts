import { type BackupContent, writeBackup } from '@/storage/backup/writeBackup';

/** A whole backup as one text. The application writes it piece by piece. */
export async function backupText(content: BackupContent): Promise<string> {
  const pieces: string[] = [];
  await writeBackup(content, (text) => void pieces.push(text));
  return pieces.join('');
}
