import { isPhotoName } from '@/model/exchange/checkValues';
import { isPageOnlyKind } from '@/model/kinds';
import { valuesOf } from '@/model/layeredMap';
import type { Block, Millis, NoteData, Page, SegmentKind } from '@/model/records';

/** The newest backup format that this build writes and reads. */
export const BACKUP_FORMAT = 4;

export type BackupContent = {
  readonly data: NoteData;
  readonly exportedAt: Millis;
  readonly settings?: object;
  /** Resolves to a photo as Base64, or null if its file is missing. Without this, no photos are written. */
  readonly readPhoto?: (file: string) => Promise<string | null>;
  /** Leaves out the white space that makes the file readable. */
  readonly compact?: boolean;
};

/** Takes the next piece of a file. */
export type Write = (text: string) => void | Promise<void>;

/** Characters per call of `write`: a call for every note would take a phone many seconds. */
const PIECE_LENGTH = 100_000;

/** Joins small texts into larger pieces. `end` writes the last one. */
function inPieces(write: Write) {
  let gathered = '';
  const end = async () => {
    const piece = gathered;
    gathered = '';
    await write(piece);
  };
  const add: Write = (text) => {
    gathered += text;
    if (gathered.length >= PIECE_LENGTH) return end();
  };
  return { add, end };
}

/**
 * Writes a backup file: all notes as a JSON document. It is written in pieces, as with photos the whole text
 * can be larger than a phone's memory.
 */
export async function writeBackup(content: BackupContent, writePiece: Write): Promise<void> {
  const { data, exportedAt, settings, readPhoto, compact = false } = content;
  const { add: write, end } = inPieces(writePiece);
  const blocks = valuesOf(data.blocks);
  const pages = Object.values(data.pages);
  const line = (depth: number) => (compact ? '' : `\n${'  '.repeat(depth)}`);
  const colon = compact ? ':' : ': ';
  const json = (value: unknown, depth: number) =>
    JSON.stringify(value, null, compact ? 0 : 2).replaceAll('\n', line(depth));
  const member = (name: string, value: unknown) =>
    write(`,${line(1)}"${name}"${colon}${json(value, 1)}`);

  const list = async (name: string, items: readonly unknown[]) => {
    if (items.length === 0) return member(name, items);
    await write(`,${line(1)}"${name}"${colon}[`);
    for (const [index, item] of items.entries()) {
      await write(`${index > 0 ? ',' : ''}${line(2)}${json(item, 2)}`);
    }
    await write(`${line(1)}]`);
  };

  const photos = async (read: (file: string) => Promise<string | null>) => {
    let before = `,${line(1)}"photos"${colon}{`;
    for (const file of referencedPhotos({ blocks, pages, settings })) {
      const photo = await read(file);
      if (photo === null) continue;
      await write(`${before}${line(2)}"${file}"${colon}"${photo}"`);
      before = ',';
    }
    if (before === ',') await write(`${line(1)}}`);
  };

  await write(`{${line(1)}"app"${colon}"ruvo"`);
  await member('format', formatOf(blocks, pages));
  await member('exportedAt', new Date(exportedAt).toISOString());
  await member('days', data.days);
  await list('blocks', blocks);
  if (pages.length > 0) await list('pages', pages);
  if (readPhoto) await photos(readPhoto);
  if (settings) await member('settings', settings);
  await write(`${line(0)}}`);
  await end();
}

const FORMAT_2_KINDS: readonly SegmentKind[] = ['timeline', 'log', 'tally', 'sum', 'link'];

/** The lowest format that can hold the notes, so that older versions read what they can. */
function formatOf(blocks: readonly Block[], pages: readonly Page[]): number {
  const kinds = new Set(blocks.flatMap(({ segments }) => segments.map(({ type }) => type)));
  if (kinds.has('photo') || pages.some(({ coverPhoto }) => coverPhoto)) return BACKUP_FORMAT;
  const isOnPage = ({ pageId, movedTo }: Block) => pageId !== undefined || movedTo !== undefined;
  if (pages.length > 0 || blocks.some(isOnPage) || [...kinds].some(isPageOnlyKind)) return 3;
  return FORMAT_2_KINDS.some((kind) => kinds.has(kind)) ? 2 : 1;
}

type WithPhotos = {
  readonly blocks: readonly Block[];
  readonly pages: readonly Page[];
  readonly settings?: unknown;
};

/** The files of all photos in notes, on page covers, and in templates and repeating notes, each once. */
export function referencedPhotos({ blocks, pages, settings = {} }: WithPhotos): string[] {
  const inNotes = blocks.flatMap(({ segments }) =>
    segments.flatMap((segment) => (segment.type === 'photo' ? segment.file : [])),
  );
  const onCovers = pages.flatMap(({ coverPhoto }) => coverPhoto?.file ?? []);
  const inSettings = JSON.stringify(settings).match(/[\w-]+\.jpg(?=")/g) ?? [];
  return [...new Set([...inNotes, ...onCovers, ...inSettings])].filter(isPhotoName);
}
