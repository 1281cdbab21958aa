import { Platform } from 'react-native';
import { firstContentKey } from '@/model/notes/focusKeys';
import type { Block } from '@/model/records';
import { announce } from '@/platform/announce';
import { useNotes } from '@/state/useNotes';
import { mayFollow } from '@/surfaces/lockScreen/followChecklist';
import { putOnLockScreen } from '@/surfaces/lockScreen/putOnLockScreen';
import { beginEdit } from '../edits/editSession';
import { noteOf } from '../edits/noteOf';
import { deleteLastCopy, deleteNote, toggleSavedWithHaptic } from './keepOrDelete';
import { showNoteMenu } from './NoteMenu';
import { showSchedule } from './showSchedule';
import { togglePinned } from './togglePinned';

/** Something that can be done with a note by its card. */
export type CardAction = {
  readonly name: string;
  readonly label: string;
  /** Whether it would change anything just now. Without it, it always does. */
  canRun?(): boolean;
  run(): void;
};

/** What the list around a card gives to it. */
export type CardHandlers = {
  /** What a tap does instead of opening the note for typing. */
  readonly onOpen?: () => void;
  /** What moves the note one place up or down in its list, where it has one. */
  readonly onMove?: (step: -1 | 1) => (() => void) | null;
};

/**
 * The one list of what a card can do. Assistive technology offers it on everything in the note that
 * can be tapped; the card's menu shows it in the browser.
 */
export function cardActions(block: Block, { onOpen, onMove }: CardHandlers): readonly CardAction[] {
  const { id, saved, pinned, pageId } = block;
  const isDayNote = !pageId;
  const offers: readonly (CardAction | false | undefined)[] = [
    {
      name: 'activate',
      label: onOpen ? 'Open' : 'Edit',
      run:
        onOpen ?? (() => beginEdit(id, block.dayKey, firstContentKey(block.segments) ?? undefined)),
    },
    {
      name: 'bookmark',
      label: saved ? 'Remove from Saved' : 'Save',
      run: () => saveOrRemove(id),
    },
    isDayNote && {
      name: 'pin',
      label: pinned ? 'Unpin' : 'Pin to Today',
      run: () => togglePinned(id),
    },
    Platform.OS !== 'web' &&
      mayFollow(useNotes.getState().data, block) && {
        name: 'follow',
        label: 'Show on Lock Screen',
        run: () => void putOnLockScreen(id, 'Can’t follow this list'),
      },
    isDayNote && { name: 'schedule', label: 'Schedule', run: () => showSchedule(id) },
    { name: 'more', label: 'More actions', run: () => showNoteMenu(id) },
    onMove && { name: 'moveUp', label: 'Move up', ...mover(() => onMove(-1), 'Moved up') },
    onMove && { name: 'moveDown', label: 'Move down', ...mover(() => onMove(1), 'Moved down') },
    { name: 'delete', label: 'Delete', run: () => deleteNote(id) },
  ];
  return offers.filter((offer) => !!offer);
}

const mover = (find: () => (() => void) | null, done: string) => ({
  canRun: () => find() !== null,
  run: () => {
    const move = find();
    if (!move) return;
    move();
    announce(done);
  },
});

/** A note that stands only in the Saved list can't leave it: that would delete it. */
export function saveOrRemove(blockId: string): void {
  const { saved, standalone } = noteOf(blockId) ?? {};
  if (saved && standalone) {
    void deleteLastCopy(blockId);
  } else {
    toggleSavedWithHaptic(blockId);
    announce(saved ? 'Removed from Saved' : 'Saved');
  }
}
