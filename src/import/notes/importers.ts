import { BULK_LIMITS, MAX_BULK_ZIP_BYTES, notAZip, tooBig } from '@/import/archive/limits';
import { loadArchive } from '@/import/archive/loadArchive';
import { FILE_TOO_BIG, MAX_BYTES } from '@/import/entry/limits';
import { ImportError } from '@/import/importDoc';
import { decodeText } from '@/import/letters/decodeText';
import { hasPictures } from '@/import/text/plainMarkdown';
import { savedPageToDoc } from '@/import/web/savedPage';
import { reviveRestored, tombstone } from '@/model/exchange/tombstone';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { inSlices, type OnProgress, type Pace, within } from '@/platform/nextTurn/pace';
import { pickFiles } from '@/platform/pickFile';
import type { PickedFile } from '@/platform/pickFile/types';
import { useNotes } from '@/state/useNotes';
import { type ImportNote, isRealTime } from './importNote';
import { type ImportResult, type LeftBehind, nothingLeft } from './importSummary';
import { parseKeepZip } from './keep';
import { noteFromDoc, noteFromText } from './noteFromText';
import { parseNotionZip } from './notion';
import {
  applyImport,
  type ImportPlan,
  importedIds,
  makeRecords,
  planImport,
  undoImport,
} from './planImport';
import { noteFromDocx, parseDocxZip } from './word';

// Each of these lets the user pick files, reads them while the application stays usable, and then
// adds all their notes at once. The result is null when nothing was picked. All that goes wrong is
// an error with a finished sentence, and leaves the notes as they were.

const ZIP = ['application/zip', 'application/x-zip-compressed'];
const WORD = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';
const TEXT = ['text/plain', 'text/markdown', 'text/*'];

/** How much of the work is reading. The rest is to make notes of what was read. */
const READING = 0.85;

export async function importKeep(onProgress?: OnProgress): Promise<ImportResult | null> {
  const [zip] = await pickFiles({ types: ZIP });
  if (!zip) return null;
  return addNotes(
    async (pace, left) => {
      const archive = await archiveOf(zip, /\.json$/i);
      return parseKeepZip(archive, left, pace);
    },
    'No Keep notes were found in that file. Choose the Takeout zip with the Keep folder in it.',
    onProgress,
  );
}

/** A single file goes to `onSingle` instead, for the user to check what it becomes. */
export async function importTextNotes(
  onSingle?: (file: PickedFile) => unknown,
  onProgress?: OnProgress,
): Promise<ImportResult | null> {
  const files = await pickFiles({ types: TEXT, several: true });
  const [first] = files;
  if (!first) return null;
  if (files.length === 1 && onSingle) {
    await onSingle(first);
    return null;
  }
  return addNotes(
    (pace, left) => readTexts(files, left, pace),
    'Those files were empty.',
    onProgress,
  );
}

export async function importNotion(onProgress?: OnProgress): Promise<ImportResult | null> {
  const [zip] = await pickFiles({ types: ZIP });
  if (!zip) return null;
  return addNotes(
    async (pace, left) => {
      const archive = await archiveOf(zip, /\.(md|zip)$/i);
      return parseNotionZip(archive, now(), left, pace);
    },
    'No pages were found in that file. In Notion, export as “Markdown & CSV” and choose the zip.',
    onProgress,
  );
}

export async function importGoogleDocs(onProgress?: OnProgress): Promise<ImportResult | null> {
  const files = await pickFiles({ types: [WORD, ...ZIP], several: true });
  if (files.length === 0) return null;
  return addNotes(
    (pace, left) => readDocuments(files, left, pace),
    'No documents were found. In Google Docs choose File › Download › Microsoft Word, or use a Takeout zip of Drive.',
    onProgress,
  );
}

/** Adds the names of documents that can't be read to `left`, and reads the others. */
async function readDocuments(
  files: readonly PickedFile[],
  left: LeftBehind,
  pace: Pace,
): Promise<readonly ImportNote[]> {
  const notes: ImportNote[] = [];
  for (const [index, file] of files.entries()) {
    if (/\.zip$/i.test(file.name)) {
      const archive = await archiveOf(file, /\.docx$/i);
      const inner = within(pace, index, files.length);
      for (const note of await parseDocxZip(archive, modifiedTime(file), left, inner))
        notes.push(note);
    } else {
      try {
        const document = await archiveOf(file, /\.xml$/i);
        const note = noteFromDocx(file.name, document, modifiedTime(file), left);
        if (note) notes.push(note);
      } catch (error) {
        if (files.length === 1) throw error;
        left.unread.push(file.name);
      }
    }
    await pace((index + 1) / files.length);
  }
  return notes;
}

/** The archive with the wanted entries loaded. */
function archiveOf(zip: PickedFile, wanted: RegExp): Promise<Uint8Array> {
  if (zip.size > MAX_BULK_ZIP_BYTES) {
    throw new ImportError('That zip is over 300 MB. Export fewer notes at a time and try again.');
  }
  return loadArchive(zip, (name) => wanted.test(name), BULK_LIMITS);
}

/** A Mac writes such a file beside each one on a USB stick or in an archive. */
const isMacCompanion = ({ name }: PickedFile) => name.startsWith('._');

/** Adds the names of files that aren't text to `left`, and reads the others. */
async function readTexts(
  files: readonly PickedFile[],
  left: LeftBehind,
  pace: Pace,
): Promise<readonly ImportNote[]> {
  if (files.reduce((sum, { size }) => sum + size, 0) > BULK_LIMITS.maxTotalBytes) throw tooBig();
  // Even a computer needs seconds to show a text of 20 MB, such as a chat of many years.
  const isTooLong = ({ size }: PickedFile) => size > MAX_BYTES;
  if (files.every(isTooLong)) throw new ImportError(FILE_TOO_BIG);
  const notes: ImportNote[] = [];
  for (const [index, file] of files.entries()) {
    await pace(index / files.length);
    if (isMacCompanion(file)) continue;
    const text = isTooLong(file) ? null : await decodeText(await file.bytes()).catch(() => null);
    if (text === null) {
      left.unread.push(file.name);
      continue;
    }
    const note = noteFromFile(file, text, left);
    if (note) notes.push(note);
  }
  if (notes.length === 0 && left.unread.length > 0) throw notAZip();
  return notes;
}

function noteFromFile(file: PickedFile, text: string, left: LeftBehind): ImportNote | null {
  const { name } = file;
  const createdAt = modifiedTime(file);
  const page = savedPageToDoc(text, { type: 'text', name });
  if (page?.hasPictures || hasPictures(text)) left.hasMedia = true;
  return page
    ? noteFromDoc(`apple:${name}:${createdAt}`, page, createdAt, 'apple')
    : noteFromText(name, text, createdAt, 'apple');
}

/** Some phones count in seconds. */
function modifiedTime({ modifiedAt }: PickedFile): Millis {
  const time = modifiedAt <= 1e11 ? modifiedAt * 1000 : modifiedAt;
  return isRealTime(time) ? time : now();
}

async function addNotes(
  read: (pace: Pace, left: LeftBehind) => Promise<readonly ImportNote[]>,
  nothingFound: string,
  onProgress: OnProgress = () => {},
): Promise<ImportResult> {
  const pace = inSlices(onProgress);
  const left = nothingLeft();
  const imported = await read((done) => pace(done * READING), left);
  if (imported.length === 0) throw new ImportError(nothingFound);
  for (const [index, note] of imported.entries()) {
    makeRecords(note); // Fills the cache for `planImport`, which is synchronous.
    await pace(READING + (1 - READING) * (index / imported.length));
  }
  const { data, settings, changeNotes } = useNotes.getState();
  const plan = planImport(data, imported);
  const counts = { notes: plan.notes.length, pages: plan.pages.length, skipped: plan.skipped };
  if (counts.notes + counts.pages === 0) return { ...counts, ...left };
  const after = applyImport(data, plan);
  changeNotes(() => reviveRestored(data, after, settings.syncTombstones, now()));
  return { ...counts, ...left, undo: () => removeImport(plan) };
}

function removeImport(plan: ImportPlan): void {
  const { settings, changeNotes, updateSettings } = useNotes.getState();
  // A sync may have begun since. The next one would bring back what is missing without a tombstone.
  updateSettings(tombstone(settings, importedIds(plan), now()));
  changeNotes((data) => undoImport(data, plan));
}
