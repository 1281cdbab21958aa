import { newId } from '@/model/newId';
import { makeBlock } from '@/model/notes/makeBlock';
import { own } from '@/model/own';
import type { Segment } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { keyValue } from '@/platform/keyValue';
import { lostPhoto } from '@/platform/photos';
import { useNotes } from '@/state/useNotes';
import { endOfNote, insertInPlace } from './insertInPlace';

const KEY = 'photo-for-note';

/**
 * Stores which note a photo is taken for: while the camera is open, a phone short of memory may
 * close the application.
 */
export async function rememberNote<T>(blockId: string, takePhoto: Promise<T>): Promise<T> {
  const since = now();
  await keyValue.set(KEY, JSON.stringify({ blockId, since }));
  try {
    return await takePhoto;
  } finally {
    await keyValue.set(KEY, '');
  }
}

/**
 * After such an end, puts the photo into its note, or into a new one if that note was still empty.
 */
export async function bringLostPhoto(): Promise<void> {
  const remembered = await keyValue.get(KEY);
  if (!remembered) return;
  await keyValue.set(KEY, '');
  const { blockId, since } = JSON.parse(remembered);
  const photo = await lostPhoto(since);
  if (!photo) return;
  const added: Segment = { id: newId(), type: 'photo', ...photo };
  const { data, addBlock } = useNotes.getState();
  const block = own(data.blocks, blockId);
  if (block) insertInPlace(endOfNote(block), added);
  else addBlock({ ...makeBlock('text', todayKey()), segments: [added] });
}
