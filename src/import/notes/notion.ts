import { BULK_LIMITS } from '@/import/archive/limits';
import { newBudget, type UnzipBudget, unzipEach } from '@/import/archive/safeUnzip';
import type { Millis } from '@/model/records';
import { compareTexts } from '@/model/text/compareText';
import { atOnce, type Pace, within } from '@/platform/nextTurn/pace';
import { hasPictures } from '../text/plainMarkdown';
import { unescapeMarkdown } from '../text/unescapeMarkdown';
import { baseName, type ImportNote } from './importNote';
import { type LeftBehind, nothingLeft } from './importSummary';
import { noteWithTitle } from './noteFromText';

/** Exports can contain archives, which can contain archives themselves. */
const DEEPEST = 2;

/** A large export consists of archives, so a single entry may use the whole size limit. */
const ARCHIVE_LIMITS = { ...BULK_LIMITS, maxEntryBytes: BULK_LIMITS.maxTotalBytes };

const HEADING = /^\s*#[^\S\n]+(.*)\n*/;

/** The pages of an export of Notion, by their titles. */
export async function parseNotionZip(
  archive: Uint8Array,
  now: Millis,
  left: LeftBehind = nothingLeft(),
  pace: Pace = atOnce,
): Promise<readonly ImportNote[]> {
  const notes: ImportNote[] = [];
  await readPages(archive, now, notes, left, newBudget(), 0, pace);
  return notes.sort((a, b) => compareTexts(a.title, b.title));
}

async function readPages(
  archive: Uint8Array,
  now: Millis,
  notes: ImportNote[],
  left: LeftBehind,
  budget: UnzipBudget,
  depth: number,
  pace: Pace,
): Promise<void> {
  const decoder = new TextDecoder();
  for (const page of unzipEach(archive, endsIn('.md'), BULK_LIMITS, budget)) {
    const note = noteFromPage(page.name, unescapeMarkdown(decoder.decode(page.bytes)), now);
    if (note) notes.push(note);
    if (note && hasPictures(note.text)) left.hasMedia = true;
    await pace(page.index / page.count);
  }
  if (depth === DEEPEST) return;
  for (const inner of unzipEach(archive, endsIn('.zip'), ARCHIVE_LIMITS, budget)) {
    const innerPace = within(pace, inner.index, inner.count);
    await readPages(inner.bytes, now, notes, left, budget, depth + 1, innerPace);
  }
}

const endsIn = (ending: string) => (name: string) =>
  name.toLowerCase().endsWith(ending) && !name.startsWith('__MACOSX');

function noteFromPage(path: string, text: string, now: Millis): ImportNote | null {
  const title = notionTitle(path);
  const [heading = '', written = ''] = HEADING.exec(text) ?? [];
  const fullTitle = isShortened(title, written) ? written.trim() : title;
  return noteWithTitle(`notion:${path}`, fullTitle, text.slice(heading.length), now, 'notion');
}

/** The title in a page's file name, which ends in the page's id. */
const notionTitle = (path: string): string =>
  baseName(path)
    .replace(/\.(md|markdown|txt)$/i, '')
    .replace(/\s+[0-9a-f]{32}$/i, '')
    .trim();

/** The file name has only the letters of a title, and is cut off if the title is long. */
function isShortened(title: string, written: string): boolean {
  const lettersIn = (text: string) => text.normalize('NFC').replace(/[^\p{L}\p{N}]+/gu, '');
  const letters = lettersIn(title);
  return letters !== '' && lettersIn(written).startsWith(letters);
}
