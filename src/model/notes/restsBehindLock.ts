import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData, Schedule } from '@/model/records';
import { copyId } from './copyId';
import { blockPlainText } from './plainText';

/** The repeating notes that stand on locked pages. */
const lockedRepeats = perRecord(({ blocks, pages }: NoteData): readonly Block[] =>
  Object.values(pages)
    .filter(({ locked }) => locked)
    .flatMap(({ blockIds }) => blockIds.flatMap((id) => own(blocks, id) ?? []))
    .filter(({ scheduleId }) => scheduleId !== undefined),
);

/**
 * Whether a repeating note rests: its words were put behind the lock of a page, so they don't come back
 * in the open. A copy that was filled in and put away, as into a diary, hides only what was added.
 */
export function restsBehindLock(data: NoteData, schedule: Schedule): boolean {
  return lockedRepeats(data).some(
    (block) =>
      block.scheduleId === schedule.id &&
      (block.id !== copyId(schedule.id, block.dayKey) ||
        blockPlainText(block) === blockPlainText(schedule)),
  );
}
