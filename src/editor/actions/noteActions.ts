import { router } from 'expo-router';
import { Platform } from 'react-native';
import { isListSegment } from '@/model/kinds';
import { firstContentKey } from '@/model/notes/focusKeys';
import { canMoveToTomorrow, nextDayKey } from '@/model/notes/moveToDay';
import { scheduleOf } from '@/model/notes/schedules';
import { starterFromBlock } from '@/model/notes/starters';
import { withHalfDays } from '@/model/notices/withHalfDays';
import { canMoveToPage } from '@/model/pages/moveNoteToPage';
import type { Block } from '@/model/records';
import { duplicateCount } from '@/model/rows/listTools';
import { MOST_STARTERS } from '@/model/settings/reuse';
import { howMany } from '@/model/text/howMany';
import { todayKey } from '@/model/time/dayKey';
import { announce } from '@/platform/announce';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { mayFollow } from '@/surfaces/lockScreen/followChecklist';
import { putOnLockScreen } from '@/surfaces/lockScreen/putOnLockScreen';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { tell } from '@/ui/dialog/dialog';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import type { Ionicon } from '@/ui/Icon';
import { say } from '@/voice/say';
import { beginEdit, finishEdit } from '../edits/editSession';
import { noteOf } from '../edits/noteOf';
import { canUndoBold, undoBold } from '../edits/silentBold';
import { deleteNote } from './deleteNote';
import { chooseListKind, removeDuplicatesWithUndo } from './listActions';
import { showNoteMenu } from './NoteMenu';
import { saveOrRemove } from './saveOrRemove';

/** What a list of notes adds to what its cards can do. */
export type CardHandlers = {
  /** What a tap does instead of opening the note for typing. */
  readonly onOpen?: () => void;
  /** Returns what moves the note one place up or down in its list, or null at the end of the list. */
  readonly onMove?: (step: -1 | 1) => (() => void) | null;
};

/** Something that can be done with a whole note. */
type NoteAction = {
  readonly id: string;
  /**
   * Its label on the card, if it is offered there: assistive technology reads it on everything in the note that can be
   * tapped, and browsers show it in the card's own menu.
   */
  readonly onCard?: (block: Block, list: CardHandlers) => string | false;
  /** Its icon and label in the sheet that the ••• buttons open, if it is offered there. */
  readonly inMenu?: {
    readonly icon: Ionicon;
    readonly label: (block: Block) => string | false;
  };
  /** Whether it would change anything just now. Without it, it always does. */
  canRun?(list: CardHandlers): boolean;
  run(block: Block, list: CardHandlers): void;
};

const isDayNote = (block: Block) => !block.pageId;

const scheduleInForce = (block: Block) => scheduleOf(useNotes.getState().settings, block);

const REPEAT = 'Repeat on other days…';

const pinLabel = (block: Block) => isDayNote(block) && (block.pinned ? 'Unpin' : 'Pin to Today');

const followLabel = (block: Block) =>
  mayFollow(useNotes.getState().data, block) && 'Show on Lock Screen';

/** Browsers have no lock screen, and their bundle leaves this out. */
const ON_PHONES: readonly NoteAction[] =
  Platform.OS === 'web'
    ? []
    : [
        {
          id: 'follow',
          onCard: followLabel,
          inMenu: { icon: 'lock-closed', label: followLabel },
          run: ({ id }) => void putOnLockScreen(id, 'Can’t follow this list'),
        },
      ];

/** All that can be done with a note, in the order in which card and menu show it. */
const NOTE_ACTIONS: readonly NoteAction[] = [
  {
    id: 'activate',
    onCard: (_, { onOpen }) => (onOpen ? 'Open' : 'Edit'),
    run: ({ id, dayKey, segments }, { onOpen }) => {
      if (onOpen) onOpen();
      else beginEdit(id, dayKey, firstContentKey(segments) ?? undefined);
    },
  },
  {
    id: 'bookmark',
    onCard: ({ saved }) => (saved ? 'Remove from Saved' : 'Save'),
    run: ({ id }) => saveOrRemove(id),
  },
  {
    id: 'unbold',
    inMenu: { icon: 'text-outline', label: ({ id }) => canUndoBold(id) && 'Undo bold' },
    run: ({ id }) => {
      undoBold(id);
      void impactAsync('light');
    },
  },
  {
    id: 'dedupe',
    inMenu: {
      icon: 'remove-circle-outline',
      label: (block) => {
        const count = duplicateCount(block);
        return count > 0 && `Remove ${howMany(count, 'repeat')}`;
      },
    },
    run: ({ id }) => removeDuplicatesWithUndo(id),
  },
  {
    id: 'convert',
    inMenu: {
      icon: 'list-outline',
      label: ({ segments }) => segments.some(isListSegment) && 'Change list type…',
    },
    run: ({ id }) => void chooseListKind(id),
  },
  {
    id: 'pin',
    onCard: pinLabel,
    inMenu: { icon: 'pin-outline', label: pinLabel },
    run: ({ id }) => togglePinned(id),
  },
  {
    id: 'tomorrow',
    inMenu: {
      icon: 'arrow-redo-outline',
      label: (block) => {
        // A note whose schedule was ended keeps its id, but no longer repeats.
        const scheduleId = scheduleInForce(block)?.id;
        return canMoveToTomorrow({ ...block, scheduleId }, todayKey()) && 'Move to Tomorrow';
      },
    },
    run: ({ id }) => moveToTomorrow(id),
  },
  {
    id: 'schedule',
    // In a browser the card's actions are its menu, and the help calls this one “Repeat on other days…”.
    onCard: (block) => isDayNote(block) && (Platform.OS === 'web' ? REPEAT : 'Schedule'),
    inMenu: {
      icon: 'repeat',
      // A note on a page can't begin to repeat, but it can stop.
      label: (block) => (isDayNote(block) || scheduleInForce(block) !== undefined) && REPEAT,
    },
    run: ({ id }) => router.push({ pathname: '/schedule', params: { blockId: id } }),
  },
  ...ON_PHONES,
  {
    id: 'people',
    inMenu: { icon: 'people-outline', label: (block) => isDayNote(block) && 'Share with people…' },
    run: ({ id }) => router.push({ pathname: '/share-with', params: { kind: 'note', id } }),
  },
  {
    id: 'share',
    inMenu: { icon: 'share-outline', label: () => 'Send a copy…' },
    run: ({ id }) => router.push({ pathname: '/share-card', params: { id } }),
  },
  {
    id: 'starter',
    inMenu: { icon: 'layers-outline', label: (block) => isDayNote(block) && 'Save as starter' },
    run: saveAsStarter,
  },
  {
    id: 'move',
    inMenu: {
      icon: 'document-outline',
      label: (block) => canMoveToPage(block) && 'Move to a page…',
    },
    run: ({ id }) => router.push({ pathname: '/move-to-page', params: { blockId: id } }),
  },
  { id: 'more', onCard: () => 'More actions', run: ({ id }) => showNoteMenu(id) },
  moveInList('moveUp', -1, 'up'),
  moveInList('moveDown', 1, 'down'),
  { id: 'delete', onCard: () => 'Delete', run: ({ id }) => deleteNote(id) },
];

function moveInList(id: string, step: -1 | 1, where: string): NoteAction {
  return {
    id,
    onCard: (_, { onMove }) => onMove !== undefined && `Move ${where}`,
    canRun: ({ onMove }) => Boolean(onMove?.(step)),
    run: (_, { onMove }) => {
      const move = onMove?.(step);
      if (!move) return;
      move();
      announce(`Moved ${where}`);
    },
  };
}

/** One of the actions of a card. */
export type CardAction = {
  readonly name: string;
  readonly label: string;
  canRun(): boolean;
  run(): void;
};

/** What a card offers. */
export function cardActions(block: Block, list: CardHandlers): readonly CardAction[] {
  return NOTE_ACTIONS.flatMap(({ id, onCard, canRun, run }) => {
    const label = onCard?.(block, list);
    if (!label) return [];
    return { name: id, label, canRun: () => canRun?.(list) ?? true, run: () => run(block, list) };
  });
}

/** One entry of a note's menu. */
type MenuEntry = { readonly id: string; readonly label: string; readonly icon: Ionicon };

/** What a note's menu offers right now. */
export function menuEntries(blockId: string): readonly MenuEntry[] {
  const block = noteOf(blockId);
  if (!block) return [];
  return NOTE_ACTIONS.flatMap(({ id, inMenu }) => {
    const label = inMenu?.label(block);
    return inMenu && label ? { id, label, icon: inMenu.icon } : [];
  });
}

/** Runs an entry of the menu on the note as it is by now. */
export function runMenuEntry(blockId: string, entryId: string): void {
  const block = noteOf(blockId);
  if (!block || !canReadPageNow({ blockId })) return;
  NOTE_ACTIONS.find(({ id }) => id === entryId)?.run(block, {});
}

function moveToTomorrow(blockId: string): void {
  if (useUI.getState().editing?.blockId === blockId) finishEdit();
  const { moveToDay, undoMoveToDay } = useNotes.getState();
  const undo = moveToDay(blockId, nextDayKey(todayKey()));
  if (!undo) return;
  void impactAsync('light');
  offerUndo(say('movedTomorrow'), () => undoMoveToDay(undo), { durationMs: 5000 });
}

function saveAsStarter(block: Block): void {
  const { settings, updateSettings } = useNotes.getState();
  const starter = starterFromBlock(withHalfDays(block));
  const { userStarters } = settings;
  const [oldest] = userStarters.length < MOST_STARTERS ? [] : userStarters;
  updateSettings({ userStarters: [...userStarters, starter].slice(-MOST_STARTERS) });
  void notificationAsync('success');
  const gone = oldest ? ` Your oldest one, “${oldest.name}”, made room for it.` : '';
  void tell('Saved as a starter', `“${starter.name}” is in the + menu now.${gone}`);
}

/** Pins a day's note to the top of Today, or takes it down again. */
function togglePinned(blockId: string): void {
  const { togglePinned: toggle } = useNotes.getState();
  const before = noteOf(blockId);
  toggle(blockId);
  void impactAsync('light');
  const message = say(before?.pinned ? 'unpinned' : 'pinned');
  if (before?.pinned && before.dayKey !== todayKey()) {
    // The note is now on its own day, where the user would have to look for it.
    offerUndo(message, () => {
      if (!noteOf(blockId)?.pinned) toggle(blockId);
    });
  } else {
    useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
  }
}
