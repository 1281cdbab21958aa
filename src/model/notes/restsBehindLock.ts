import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData, Schedule } from '@/model/records';
import { copyId } from './copyId';
import { blockPlainText } from './plainText';

/** The repeating notes that stand on locked pages. */
export const lockedRepeats = perRecord(({ blocks, pages }: NoteData): readonly Block[] =>
  Object.values(pages)
    .filter(({ locked }) => locked)
    .flatMap(({ blockIds }) => blockIds.flatMap((id) => own(blocks, id) ?? []))
    .filter(({ scheduleId }) => scheduleId !== undefined),
);

/**
 * Whether a repeating note is paused: the user has moved it to a locked page, so new copies must not show its text
 * outside of that. Moving a copy there only pauses the note if the copy still has the original text, and isn't a
 * filled-in diary entry.
 */
export function restsBehindLock(data: NoteData, schedule: Schedule): boolean {
  return lockedRepeats(data).some(
    (block) =>
      block.scheduleId === schedule.id &&
      (block.id !== copyId(schedule.id, block.dayKey) ||
        blockPlainText(block) === blockPlainText(schedule)),
  );
}
