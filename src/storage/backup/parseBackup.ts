import {
  isDayKey,
  isListOf,
  isNumber,
  isPhotoName,
  isPlainRecord,
  isText,
} from '@/model/exchange/checkValues';
import { parseJson } from '@/model/exchange/parseJson';
import { readBlock, readPage, withUpdatedAt } from '@/model/exchange/readRecords';
import type { Block, DayKey, Page } from '@/model/records';
import { renameRepeated, repairNote, repairPage } from './repairBackup';
import { BACKUP_FORMAT } from './writeBackup';

/** Why a backup was refused, as a finished sentence for the user. */
export class BackupError extends Error {
  override name = 'BackupError';
}

export type Backup = {
  readonly days: Readonly<Record<DayKey, readonly string[]>>;
  readonly blocks: readonly Block[];
  readonly pages: readonly Page[];
  /** The names of its photos. Their content is read separately (takeOutPhotos.ts). */
  readonly photos: readonly string[];
  /** As the file has them, unchecked. */
  readonly settings: unknown;
  /** How many notes and pages had a damaged detail that was mended. */
  readonly repaired: number;
};

/** No real note nests deeper. One that did could be read, but never saved again. */
const MAX_DEPTH = 100;

/**
 * Reads a backup file, which anyone may have written. Small damage is mended and counted; a file with
 * more is refused as a whole.
 */
export function parseBackup(text: string): Backup {
  const file = parseJson(text);
  if (file === undefined) throw new BackupError('This file isn’t valid JSON.');
  if (!isPlainRecord(file) || !isVellumaryFile(file) || !isWithinDepth(file, MAX_DEPTH)) {
    throw new BackupError('This isn’t a Vellumary backup.');
  }
  if (Number(file.format) > BACKUP_FORMAT) {
    throw new BackupError('This backup was made by a newer version of Vellumary.');
  }
  const { days, photos = {}, settings } = file;
  if (!Array.isArray(file.blocks) || typeof days !== 'object' || days === null) {
    throw new BackupError('This backup is missing its notes.');
  }

  const storedPages = file.pages === undefined ? [] : file.pages;
  const pages = Array.isArray(storedPages)
    ? storedPages.flatMap((page) => readPage(repairPage(page)) ?? [])
    : [];
  if (new Set(pages.map(({ id }) => id)).size !== Object(storedPages).length) {
    throw new BackupError('A page in this backup is damaged, so nothing was imported.');
  }
  if (!isPhotos(photos)) {
    throw new BackupError('A photo in this backup is damaged, so nothing was imported.');
  }
  // Notes of the first versions have no `updatedAt`. Add it here, or they would count as repaired.
  const notes = file.blocks.map((note) => (isPlainRecord(note) ? withUpdatedAt(note) : note));
  const mended = notes.map((stored, index) => {
    const block = readBlock(repairNote(stored));
    if (block) return block;
    throw new BackupError(`Note ${index + 1} in this backup is damaged, so nothing was imported.`);
  });
  const blocks = renameRepeated(mended);
  if (!isDays(days)) {
    throw new BackupError('This backup has an invalid date list, so nothing was imported.');
  }

  const repaired =
    countChanged(storedPages as unknown[], pages) +
    countChanged(notes, mended) +
    countChanged(mended, blocks);
  return {
    days,
    blocks,
    pages,
    photos: Object.keys(photos),
    settings,
    repaired,
  };
}

const isVellumaryFile = ({ app, format }: Readonly<Record<string, unknown>>) =>
  (app === 'ruvo' || app === 'vellumary') && isNumber(format);

function isWithinDepth(value: unknown, depth: number): boolean {
  if (typeof value !== 'object' || value === null) return true;
  return depth > 0 && Object.values(value).every((part) => isWithinDepth(part, depth - 1));
}

function isPhotos(value: unknown): value is Readonly<Record<string, string>> {
  return (
    isPlainRecord(value) &&
    Object.keys(value).every(isPhotoName) &&
    isListOf(isText)(Object.values(value))
  );
}

function isDays(value: object): value is Backup['days'] {
  return Object.keys(value).every(isDayKey) && isListOf(isListOf(isText))(Object.values(value));
}

const countChanged = (before: readonly unknown[], after: readonly unknown[]) =>
  after.filter((record, index) => record !== before[index]).length;
