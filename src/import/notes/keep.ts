import { BULK_LIMITS } from '@/import/archive/limits';
import { safeUnzip, unzipEach } from '@/import/archive/safeUnzip';
import { isPlainRecord } from '@/model/exchange/checkValues';
import { parseRecord } from '@/model/exchange/parseJson';
import type { Millis } from '@/model/records';
import { atOnce, type Pace } from '@/platform/nextTurn/pace';
import { baseName, type ImportItem, type ImportNote, isRealTime, unixLines } from './importNote';
import { type LeftBehind, nothingLeft } from './importSummary';

const IN_KEEP = /(^|\/)(google )?(keep|notizen)\/[^/]+\.json$/i;

/** The notes of an export of Google Keep, oldest first. */
export async function parseKeepZip(
  archive: Uint8Array,
  left: LeftBehind = nothingLeft(),
  pace: Pace = atOnce,
): Promise<readonly ImportNote[]> {
  const names = keepFiles(archive);
  const decoder = new TextDecoder();
  const notes: ImportNote[] = [];
  const files = unzipEach(archive, (name) => names.has(name), BULK_LIMITS);
  for (const { name, bytes, index, count } of files) {
    const note = parseKeepNote(decoder.decode(bytes), baseName(name), left);
    if (note) notes.push(note);
    await pace(index / count);
  }
  return notes.sort((a, b) => a.createdAt - b.createdAt);
}

/**
 * Some languages have a name of their own for the folder. Each note in it is there as a web page,
 * too, which no other part of such an export does.
 */
function keepFiles(archive: Uint8Array): ReadonlySet<string> {
  const names = new Set<string>();
  safeUnzip(archive, (name) => !names.add(name), BULK_LIMITS);
  const named = [...names].filter((name) => IN_KEEP.test(name));
  if (named.length > 0) return new Set(named);
  const isPaired = (name: string) =>
    /\/[^/]+\.json$/i.test(name) && names.has(name.replace(/json$/i, 'html'));
  return new Set([...names].filter(isPaired));
}

/** The note in one file of the export; none when it is in the bin, empty, or no note. */
export function parseKeepNote(
  json: string,
  fileName: string,
  left: LeftBehind = nothingLeft(),
): ImportNote | null {
  const file = parseRecord(json);
  if (!file || file.isTrashed) return null;
  if (Array.isArray(file.attachments) && file.attachments.length > 0) left.hasMedia = true;

  const created = readTime(file.createdTimestampUsec);
  const edited = readTime(file.userEditedTimestampUsec);
  const createdAt = created || edited;
  if (!createdAt) return null;

  const title = trimmedText(file.title);
  const text = trimmedText(file.textContent);
  const items = itemsOf(file.listContent);
  if (title === '' && text === '' && items.length === 0) return null;
  return {
    key: `keep:${createdAt}:${fileName.replace(/\.json$/i, '')}`,
    source: 'keep',
    title,
    text,
    ...(items.length > 0 && { items }),
    createdAt,
    editedAt: edited || createdAt,
  };
}

/** 0 when there is none. */
function readTime(microseconds: unknown): Millis {
  const time = typeof microseconds === 'number' ? Math.floor(microseconds / 1000) : 0;
  return isRealTime(time) ? time : 0;
}

const trimmedText = (value: unknown) => (typeof value === 'string' ? unixLines(value).trim() : '');

function itemsOf(list: unknown): readonly ImportItem[] {
  if (!Array.isArray(list)) return [];
  const items = list.map((item: unknown) =>
    isPlainRecord(item)
      ? { text: trimmedText(item.text), done: item.isChecked === true }
      : { text: '', done: false },
  );
  return items.filter(({ text }) => text !== '');
}
