import type { Millis } from '@/model/records';

/** Where a note comes from. These names must never change: they are part of `ImportNote.key`. */
export type NoteSource = 'keep' | 'apple' | 'notion' | 'gdocs';

export type ImportItem = { readonly text: string; readonly done: boolean };

/** One note of another application. */
export type ImportNote = {
  /** Identifies the note. It is the same in every export, so that a second import skips the note. */
  readonly key: string;
  readonly source: NoteSource;
  readonly title: string;
  readonly text: string;
  readonly items?: readonly ImportItem[];
  readonly createdAt: Millis;
  readonly editedAt: Millis;
};

/** The last time whose day has a year of four digits in every time zone, as day keys need it. */
const LATEST: Millis = Date.UTC(9999, 11, 31);

export const isRealTime = (time: Millis): boolean => time > 0 && time < LATEST;

export const baseName = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

export const unixLines = (text: string): string => text.replace(/\r\n?/g, '\n');
