import { mayBeSynced, tombstoneEmpty } from '@/model/exchange/tombstone';
import { dropEmptyParts } from '@/model/notes/dropEmptyParts';
import { canPrune, removeBlock, updateBlock, withBlocks } from '@/model/notes/noteOperations';
import { settleTypedTimes } from '@/model/notes/settleTypedTimes';
import { withHalfDaysAt } from '@/model/notices/withHalfDays';
import { withUtcOffsets } from '@/model/notices/withUtcOffsets';
import { own } from '@/model/own';
import type { Block, Millis, NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { applySmartFormat, offKinds, type SmartFormatUndo } from '@/smart/smartFormat';
import { undoSmartFormat } from '@/smart/undoSmartFormat';
import { allowNoteChange } from './allowChange';
import type { NotesAccess, NotesState } from './notesState';

type Left = { readonly data: NoteData; readonly undo: readonly SmartFormatUndo[] };

const NEVER: ReadonlyMap<string, Millis> = new Map();

/**
 * The notes after the user leaves one of them: it is tidied, and its edited segments are formatted. `writtenAt` is that
 * of `useUI`.
 */
export function leaveNote(
  { data, settings }: Pick<NotesState, 'data' | 'settings'>,
  id: string,
  editedSegIds: readonly string[],
  writtenAt = NEVER,
): Left {
  const now = Date.now();
  const tidy = (written: Block) => {
    const clear = dropEmptyParts(withHalfDaysAt(written, writtenAt), editedSegIds);
    return editedSegIds.length > 0 ? withUtcOffsets(clear, now) : clear;
  };
  const tidied = updateBlock(data, id, tidy, now);
  if (!settings.smartFormat || editedSegIds.length === 0) return { data: tidied, undo: [] };
  return applySmartFormat(tidied, id, editedSegIds, smartOptions(settings));
}

/** What happens to a note when the user leaves it. */
export const editingActions = ({ read, write }: NotesAccess) => ({
  /** Completes the times typed in these rows. Call it before `finishEditing`. */
  settleTypedTimes: (id: string, typed: ReadonlySet<string>, now: Millis) => {
    const { data } = read();
    const block = own(data.blocks, id);
    const page = own(data.pages, block?.pageId ?? '');
    const settled = block && settleTypedTimes(block, typed, now, page);
    if (settled && settled !== block) write({ data: withBlocks(data, [settled]) });
  },

  /**
   * Removes a note in which nothing was written. Tidies any other, and formats its edited segments. Returns
   * what `undoSmartFormat` needs to bring the typed text back.
   */
  finishEditing: (
    id: string,
    editedSegIds: readonly string[],
    writtenAt = NEVER,
  ): readonly SmartFormatUndo[] => {
    const { data, settings } = read();
    const block = own(data.blocks, id);
    if (!block) return [];
    if (canPrune(block)) {
      const gone = mayComeBack(block, settings) ? [block] : [];
      write({ data: removeBlock(data, id).data, settings: tombstoneEmpty(settings, gone) });
      return [];
    }
    const left = leaveNote(read(), id, editedSegIds, writtenAt);
    const firstUse = left.undo.length > 0 && !settings.smartUsed;
    write({ data: left.data, ...(firstUse && { settings: { ...settings, smartUsed: true } }) });
    return left.undo;
  },

  undoSmartFormat: (undo: readonly SmartFormatUndo[]) => {
    const { data } = read();
    if (!undo.every(({ blockId }) => allowNoteChange(data, blockId))) return;
    write({ data: undoSmartFormat(data, undo, Date.now()) });
  },
});

const smartOptions = ({ smartBold, linkPreviews, smartTitles, smartOff }: Settings) => ({
  bold: smartBold,
  links: linkPreviews,
  titles: smartTitles ? { today: todayKey() } : undefined,
  off: offKinds(smartOff),
  now: Date.now(),
});

/** Whether a removed note could return: because it repeats, or from other devices. */
const mayComeBack = (block: Block, settings: Settings) =>
  Boolean(block.scheduleId) || mayBeSynced(block, settings);
