// How a photo travels between people who are both there: cut into parts that a channel takes.

import { isPhotoName, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { valuesOf } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData } from '@/model/records';

/** In characters of its Base64 text. */
export const CHUNK = 60_000;
/** Whoever sends more than the largest photo has is not sending one. */
export const MAX_PARTS = Math.ceil(2_000_000 / CHUNK);

export type PhotoPart = {
  readonly file: string;
  readonly i: number;
  readonly total: number;
  readonly data: string;
};

export const chunk = (text: string, size = CHUNK): readonly string[] =>
  Array.from({ length: Math.max(1, Math.ceil(text.length / size)) }, (_, index) =>
    text.slice(index * size, (index + 1) * size),
  );

/** The whole text, once every part of it is there. */
export function assemble(parts: ReadonlyMap<number, string>, total: number): string | null {
  const inOrder = Array.from({ length: total }, (_, index) => parts.get(index));
  return inOrder.includes(undefined) ? null : inOrder.join('');
}

export const validPart = (value: unknown): value is PhotoPart =>
  isPlainRecord(value) &&
  isPhotoName(value.file) &&
  isBetween(value.total, 1, MAX_PARTS) &&
  isBetween(value.i, 0, value.total - 1) &&
  isText(value.data) &&
  value.data.length <= CHUNK;

const isBetween = (value: unknown, least: number, most: number): value is number =>
  Number.isInteger(value) && Number(value) >= least && Number(value) <= most;

/** Whether a Base64 text begins as every JPEG file does. */
export const looksJpeg = (text: string): boolean => text.startsWith('/9j/');

/** Where somebody of this name asks for a photo of what is shared under this id. */
export function photosAskedFor(
  data: NoteData,
  shareId: string,
  file: string,
  name: string,
): readonly { readonly noteId: string; readonly segId: string }[] {
  const page = Object.values(data.pages).find(({ shared }) => shared?.id === shareId);
  const notes: readonly Block[] = page
    ? page.blockIds.flatMap((id) => own(data.blocks, id) ?? [])
    : valuesOf(data.blocks).filter(({ shared }) => shared?.id === shareId);
  return notes.flatMap(({ id: noteId, segments }) =>
    segments.flatMap((seg) =>
      seg.type === 'photo' && seg.file === file && seg.asks?.includes(name)
        ? { noteId, segId: seg.id }
        : [],
    ),
  );
}
