import { router } from 'expo-router';
import { Platform } from 'react-native';
import { isListSegment } from '@/model/kinds';
import { canMoveToTomorrow, nextDayKey } from '@/model/notes/moveToDay';
import { scheduleOf } from '@/model/notes/schedules';
import { starterFromBlock } from '@/model/notes/starters';
import { canMoveToPage } from '@/model/pages/moveNoteToPage';
import type { Block } from '@/model/records';
import { duplicateCount } from '@/model/rows/listTools';
import { MOST_STARTERS } from '@/model/settings/reuse';
import { howMany } from '@/model/text/howMany';
import { todayKey } from '@/model/time/dayKey';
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
import { finishEdit } from '../edits/editSession';
import { noteOf } from '../edits/noteOf';
import { canUndoBold, undoBold } from '../edits/silentBold';
import { chooseListKind, removeDuplicatesWithUndo } from './listActions';
import { showSchedule } from './showSchedule';
import { togglePinned } from './togglePinned';

/** One entry of a note's menu. */
export type NoteAction = { readonly id: string; readonly label: string; readonly icon: Ionicon };

type Offer = {
  readonly id: string;
  readonly icon: Ionicon;
  /** The entry's label, or nothing where it doesn't apply. */
  labelFor(block: Block): string | false;
  run(block: Block): void;
};

const isDayNote = (block: Block) => !block.pageId;

const scheduleInForce = (block: Block) => scheduleOf(useNotes.getState().settings, block);

/** The browser's files come without it. */
const ON_PHONES: readonly Offer[] =
  Platform.OS === 'web'
    ? []
    : [
        {
          id: 'follow',
          icon: 'lock-closed',
          labelFor: (block) => mayFollow(useNotes.getState().data, block) && 'Show on Lock Screen',
          run: ({ id }) => void putOnLockScreen(id, 'Can’t follow this list'),
        },
      ];

/** Everything the menu can hold, in its order. */
const OFFERS: readonly Offer[] = [
  {
    id: 'unbold',
    icon: 'text-outline',
    labelFor: ({ id }) => canUndoBold(id) && 'Undo bold',
    run: ({ id }) => {
      undoBold(id);
      void impactAsync('light');
    },
  },
  {
    id: 'dedupe',
    icon: 'remove-circle-outline',
    labelFor: (block) => repeatsLabel(duplicateCount(block)),
    run: ({ id }) => removeDuplicatesWithUndo(id),
  },
  {
    id: 'convert',
    icon: 'list-outline',
    labelFor: (block) => block.segments.some(isListSegment) && 'Change list type…',
    run: ({ id }) => void chooseListKind(id),
  },
  {
    id: 'pin',
    icon: 'pin-outline',
    labelFor: (block) => isDayNote(block) && (block.pinned ? 'Unpin' : 'Pin to Today'),
    run: ({ id }) => togglePinned(id),
  },
  {
    id: 'tomorrow',
    icon: 'arrow-redo-outline',
    labelFor: (block) => {
      // A note that was stopped keeps the id, and no longer repeats.
      const scheduleId = scheduleInForce(block)?.id;
      return canMoveToTomorrow({ ...block, scheduleId }, todayKey()) && 'Move to Tomorrow';
    },
    run: ({ id }) => moveToTomorrow(id),
  },
  {
    id: 'schedule',
    icon: 'repeat',
    // On a page it can still be stopped.
    labelFor: (block) =>
      (isDayNote(block) || scheduleInForce(block) !== undefined) && 'Repeat on other days…',
    run: ({ id }) => showSchedule(id),
  },
  ...ON_PHONES,
  {
    id: 'people',
    icon: 'people-outline',
    labelFor: (block) => isDayNote(block) && 'Share with people…',
    run: ({ id }) => router.push({ pathname: '/share-with', params: { kind: 'note', id } }),
  },
  {
    id: 'share',
    icon: 'share-outline',
    labelFor: () => 'Send a copy…',
    run: ({ id }) => router.push({ pathname: '/share-card', params: { id } }),
  },
  {
    id: 'starter',
    icon: 'layers-outline',
    labelFor: (block) => isDayNote(block) && 'Save as starter',
    run: saveAsStarter,
  },
  {
    id: 'move',
    icon: 'document-outline',
    labelFor: (block) => canMoveToPage(block) && 'Move to a page…',
    run: ({ id }) => router.push({ pathname: '/move-to-page', params: { blockId: id } }),
  },
];

const repeatsLabel = (count: number) => count > 0 && `Remove ${howMany(count, 'repeat')}`;

/** What can be done with a note right now. */
export function noteActionsFor(blockId: string): readonly NoteAction[] {
  const block = noteOf(blockId);
  if (!block) return [];
  return OFFERS.flatMap(({ id, icon, labelFor }) => {
    const label = labelFor(block);
    return label ? [{ id, label, icon }] : [];
  });
}

/** Does it with the note as it is by now. */
export function runNoteAction(blockId: string, actionId: string): void {
  const block = noteOf(blockId);
  if (block && canReadPageNow({ blockId })) OFFERS.find(({ id }) => id === actionId)?.run(block);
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
  const starter = starterFromBlock(block);
  // The oldest make room for new ones.
  updateSettings({ userStarters: [...settings.userStarters, starter].slice(-MOST_STARTERS) });
  void notificationAsync('success');
  void tell('Saved as a starter', `“${starter.name}” is in the + menu now.`);
}
