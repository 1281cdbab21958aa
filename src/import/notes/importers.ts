import { BULK_LIMITS, MAX_BULK_ZIP_BYTES, tooBig } from '@/import/archive/limits';
import { decodeText } from '@/import/entry/decodeText';
import { ImportError } from '@/import/importDoc';
import { reviveRestored } from '@/model/exchange/tombstone';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { pickFiles } from '@/platform/pickFile';
import type { PickedFile } from '@/platform/pickFile/types';
import { useNotes } from '@/state/useNotes';
import { type ImportNote, isRealTime } from './importNote';
import type { ImportResult } from './importSummary';
import { parseKeepZip } from './keep';
import { noteFromText } from './noteFromText';
import { parseNotionZip } from './notion';
import { inSlices, type OnProgress } from './pace';
import { applyImport, planImport } from './planImport';

// Each of these lets the user pick files, reads them while the application stays usable, and then
// adds all their notes at once. The result is null when nothing was picked. All that goes wrong is
// an error with a finished sentence, and leaves the notes as they were.

const ZIP = ['application/zip', 'application/x-zip-compressed'];
const TEXT = ['text/plain', 'text/markdown', 'text/*'];

export async function importKeep(onProgress: OnProgress = () => {}): Promise<ImportResult | null> {
  const [zip] = await pickFiles({ types: ZIP });
  if (!zip) return null;
  return addNotes(
    await parseKeepZip(await bytesOfZip(zip), inSlices(onProgress)),
    'No Keep notes were found in that file. Choose the Takeout zip with the Keep folder in it.',
  );
}

/** A single file goes to `onSingle` instead, for the user to check what it becomes. */
export async function importTextNotes(
  onSingle?: (file: PickedFile) => unknown,
  onProgress: OnProgress = () => {},
): Promise<ImportResult | null> {
  const files = await pickFiles({ types: TEXT, several: true });
  const [first] = files;
  if (!first) return null;
  if (files.length === 1 && onSingle) {
    await onSingle(first);
    return null;
  }
  if (files.reduce((sum, { size }) => sum + size, 0) > BULK_LIMITS.maxTotalBytes) throw tooBig();
  const pace = inSlices(onProgress);
  const notes: ImportNote[] = [];
  for (const [index, file] of files.entries()) {
    const text = decodeText(await file.bytes());
    const note = noteFromText(file.name, text, timeOf(file), 'apple');
    if (note) notes.push(note);
    await pace(index / files.length);
  }
  return addNotes(notes, 'Those files were empty.');
}

export async function importNotion(
  onProgress: OnProgress = () => {},
): Promise<ImportResult | null> {
  const [zip] = await pickFiles({ types: ZIP });
  if (!zip) return null;
  return addNotes(
    await parseNotionZip(await bytesOfZip(zip), now(), inSlices(onProgress)),
    'No pages were found in that file. In Notion, export as “Markdown & CSV” and choose the zip.',
  );
}

async function bytesOfZip(zip: PickedFile): Promise<Uint8Array> {
  if (zip.size > MAX_BULK_ZIP_BYTES) {
    throw new ImportError('That zip is over 300 MB. Export fewer notes at a time and try again.');
  }
  return zip.bytes();
}

/** Some phones count in seconds. */
function timeOf({ modifiedAt }: PickedFile): Millis {
  const time = modifiedAt <= 1e11 ? modifiedAt * 1000 : modifiedAt;
  return isRealTime(time) ? time : now();
}

function addNotes(imported: readonly ImportNote[], nothingFound: string): ImportResult {
  if (imported.length === 0) throw new ImportError(nothingFound);
  const { data, settings, changeNotes } = useNotes.getState();
  const plan = planImport(data, imported);
  const { notes, pages, skipped } = plan;
  if (notes.length + pages.length > 0) {
    changeNotes(() =>
      reviveRestored(data, applyImport(data, plan), settings.syncTombstones, now()),
    );
  }
  return { notes: notes.length, pages: pages.length, skipped };
}
