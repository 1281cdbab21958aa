// Photos are sent directly between members who are online at the same time, in parts that fit into a channel's message.

import { isPhotoName, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { valuesOf } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData } from '@/model/records';

/** The characters of a photo's Base64 text in one part. */
export const CHUNK = 60_000;
/** The parts of the largest photo. Anything longer is refused. */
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

/** The whole text, or null while parts are missing. */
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

/** The photo segments of a share in which a member with this name asks for the file. */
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
