import { tombstoneEmpty } from '@/model/exchange/tombstone';
import { dropEmptyParts } from '@/model/notes/dropEmptyParts';
import { isForgotten, removeBlock, updateBlock, withBlocks } from '@/model/notes/noteOperations';
import { settleTypedTimes } from '@/model/notes/settleTypedTimes';
import { own } from '@/model/own';
import type { Block, Millis } from '@/model/records';
import type { Settings } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { applySmartFormat, offKinds, type SmartFormatUndo } from '@/smart/smartFormat';
import { undoSmartFormat } from '@/smart/undoSmartFormat';
import { allowNoteChange } from './allowChange';
import type { NotesAccess } from './notesState';

/** What happens to a note when the user leaves it. */
export const editingActions = ({ read, write }: NotesAccess) => ({
  /** Settles the times typed in these rows. Call it before `finishEditing`. */
  settleTypedTimes: (id: string, typed: ReadonlySet<string>, now: Millis) => {
    const { data } = read();
    const block = own(data.blocks, id);
    const page = own(data.pages, block?.pageId ?? '');
    const settled = block && settleTypedTimes(block, typed, now, page);
    if (settled && settled !== block) write({ data: withBlocks(data, [settled]) });
  },

  /**
   * Removes a note in which nothing was written; any other is tidied and, in the segments edited,
   * formatted. Returns what `undoSmartFormat` needs to bring the typed text back.
   */
  finishEditing: (id: string, editedSegIds: readonly string[]): readonly SmartFormatUndo[] => {
    const { data, settings } = read();
    const block = own(data.blocks, id);
    if (!block) return [];
    if (isForgotten(block)) {
      const gone = mayComeBack(block, settings) ? [block] : [];
      write({ data: removeBlock(data, id).data, settings: tombstoneEmpty(settings, gone) });
      return [];
    }
    const tidy = (written: Block) => dropEmptyParts(written, editedSegIds);
    const tidied = updateBlock(data, id, tidy, Date.now());
    if (!settings.smartFormat || editedSegIds.length === 0) {
      write({ data: tidied });
      return [];
    }
    const formatted = applySmartFormat(tidied, id, editedSegIds, smartOptions(settings));
    const firstUse = formatted.undo.length > 0 && !settings.smartUsed;
    write({
      data: formatted.data,
      settings: firstUse ? { ...settings, smartUsed: true } : settings,
    });
    return formatted.undo;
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

/** Whether the note repeats, or other devices may know it. */
const mayComeBack = ({ scheduleId, createdAt }: Block, { syncLastAt }: Settings) =>
  Boolean(scheduleId) || (syncLastAt !== null && createdAt <= syncLastAt);
