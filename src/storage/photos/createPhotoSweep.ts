// Removes photos that are no longer needed. A photo is needed as long as its file name occurs anywhere in the
// stored data. So no feature has to register its photos here, which a new one could forget.

import { isNumber, isPlainRecord } from '@/model/exchange/checkValues';
import { parseRecord } from '@/model/exchange/parseJson';
import { TOMBSTONE_MS } from '@/model/exchange/tombstone';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import type { Files } from '@/platform/files/types';
import { photoFiles } from '@/platform/photos/photoFiles';
import { DAY_MS } from '../copies/ageOf';

const ENDING = '.jpg';
/** Stores how long each photo hasn't been needed. */
const WAITING = 'photos-waiting.json';
const EVERY_MS: Millis = 7 * DAY_MS;
/** The most time that counts between two sweeps, as the clock may have jumped ahead by years. */
const MOST_MS: Millis = 2 * EVERY_MS;

/**
 * Files of sync, which name photos without needing them. Sync can bring a deleted note back only as long as
 * deletions are remembered, and no photo is removed before that.
 */
const isMemoryOfSync = (path: string) => /(^|\/)sync-/.test(path);

type Platform = {
  readonly files: Files;
  /** Passes every value in the databases that contains these letters. Fails when a database can't be read. */
  readonly findStored: (letters: string, take: (text: string) => void) => Promise<void>;
};

export function createPhotoSweep({ files, findStored }: Platform) {
  const { removePhoto } = photoFiles(files);

  async function findUnneeded(): Promise<readonly string[]> {
    const photos = (await files.list('photos')).filter((name) => name.endsWith(ENDING));
    if (photos.length === 0) return [];
    const needed = new Set<string>();
    const take = (text: string) => addPhotosIn(text, needed);
    await findStored(ENDING, take);
    for (const path of await files.paths()) {
      if (path.endsWith('.json') && !isMemoryOfSync(path)) take((await files.read(path)) ?? '');
    }
    return photos.filter((name) => !needed.has(name));
  }

  /**
   * Removes each photo that hasn't been needed for `TOMBSTONE_MS`. Until then Undo, another device or another
   * person can bring its note back. After a reset, `atOnce` removes all without waiting.
   */
  async function sweepPhotos({ atOnce = false } = {}): Promise<void> {
    const state = parseRecord((await files.read(WAITING)) ?? '');
    const passed = isNumber(state?.lookedAt) ? now() - state.lookedAt : 0;
    if (!atOnce && state && passed >= 0 && passed < EVERY_MS) return;
    const step = Math.min(Math.max(passed, 0), MOST_MS);
    const before = isPlainRecord(state?.waited) ? state.waited : {};
    const waited: Record<string, Millis> = {};
    for (const photo of await findUnneeded()) {
      const id = photo.slice(0, -ENDING.length);
      const earlier = own(before, id);
      const time = isNumber(earlier) ? earlier + step : 0;
      if (atOnce || time >= TOMBSTONE_MS) await removePhoto(photo);
      else waited[id] = time;
    }
    await files.write(WAITING, (write) => write(JSON.stringify({ lookedAt: now(), waited })));
  }

  return { sweepPhotos };
}

function addPhotosIn(text: string, photos: Set<string>): void {
  for (let end = text.indexOf(ENDING); end >= 0; end = text.indexOf(ENDING, end + 1)) {
    let begin = end;
    while (begin > 0 && /[\w-]/.test(text.charAt(begin - 1))) begin -= 1;
    photos.add(text.slice(begin, end) + ENDING);
  }
}
