import { BULK_LIMITS } from '@/import/archive/limits';
import { unzipEach } from '@/import/archive/safeUnzip';
import { docxToDoc } from '@/import/office/docxToDoc';
import type { Millis } from '@/model/records';
import { atOnce, type Pace } from '@/platform/nextTurn/pace';
import { baseName, type ImportNote } from './importNote';
import type { LeftBehind } from './importSummary';
import { noteFromDoc } from './noteFromText';

/** A note of a Word document; none when it is empty. */
export function noteFromDocx(
  name: string,
  bytes: Uint8Array,
  createdAt: Millis,
  left: LeftBehind,
): ImportNote | null {
  const doc = docxToDoc(bytes, { type: 'docx', name });
  if (doc.hasPictures) left.hasMedia = true;
  return noteFromDoc(`gdocs:${name}`, doc, createdAt, 'gdocs');
}

/** Word keeps such a file beside each open document. */
const isLockFile = (name: string) => baseName(name).startsWith('~$');

/**
 * The notes of all Word documents in an archive. One that is damaged or has a password is named in `left`, and doesn't
 * keep the others from being imported.
 */
export async function parseDocxZip(
  archive: Uint8Array,
  createdAt: Millis,
  left: LeftBehind,
  pace: Pace = atOnce,
): Promise<readonly ImportNote[]> {
  const notes: ImportNote[] = [];
  const isWord = (name: string) =>
    /\.docx$/i.test(name) && !name.startsWith('__MACOSX') && !isLockFile(name);
  for (const { name, bytes, index, count } of unzipEach(archive, isWord, BULK_LIMITS)) {
    try {
      const note = noteFromDocx(baseName(name), bytes, createdAt, left);
      if (note) notes.push(note);
    } catch {
      left.unread.push(baseName(name));
    }
    await pace(index / count);
  }
  return notes;
}
