import { oneAtATime } from '@/model/oneAtATime';
import { own } from '@/model/own';
import { lockedPageOf } from '@/model/pages/lockedPageOf';
import { openNotes } from '@/model/pages/openNotes';
import type { Block, DayKey, NoteData } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import type { KnownNotice, Notice } from '@/platform/notifications/types';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { hideOutside } from '@/surfaces/covers/covers';
import { LIST_PREFIX } from './listNames';
import { listNotice } from './listNotice';
import { canFollow, copiesToFollow, liveChecklistState, liveEndsAt } from './liveChecklist';

const isList = ({ id }: Pick<KnownNotice, 'id'>) => id.startsWith(LIST_PREFIX);

/** Whether a note has a list that may be shown on the lock screen. */
export const mayFollow = (data: NoteData, block: Block): boolean =>
  canFollow(block, now()) && lockedPageOf(data, { blockId: block.id }) === null;

function noticeFor(blockId: string): Notice | null {
  const { data, settings } = useNotes.getState();
  const block = own(openNotes(data).blocks, blockId);
  if (!block || hideOutside(settings)) return null;
  const state = liveChecklistState(block);
  return state && listNotice(blockId, state, todayKey(now()));
}

const show = (notice: Notice) => notifications.keepShown(notice, liveEndsAt(now()));

/** Puts a note's checklist on the lock screen, in the place of any other. True when it is there. */
export async function followChecklist(blockId: string): Promise<boolean> {
  const notice = noticeFor(blockId);
  if (!notice) return false;
  const permission = await notifications.permission();
  const isAllowed =
    permission === 'granted' || (permission === 'askable' && (await notifications.askPermission()));
  if (!isAllowed) return false;
  for (const { id } of (await notifications.shown()).filter(isList)) {
    if (id !== notice.id) await notifications.dismiss(id);
  }
  await show(notice);
  useUI.setState({ following: [blockId] });
  followRepeats(blockId, true);
  return true;
}

export function unfollowChecklist(blockId: string): void {
  followRepeats(blockId, false);
  useUI.setState(({ following }) => ({ following: following.filter((id) => id !== blockId) }));
  notifications.dismiss(LIST_PREFIX + blockId).catch(() => {});
}

/**
 * Puts the day's new copy of a repeating note on the lock screen, if the user did so with an earlier copy. Only
 * copies that weren't in `before` count, so a list that the user put away doesn't come back. This never asks for
 * a permission.
 */
export async function followTodaysRepeats(dayKey: DayKey, before: NoteData): Promise<void> {
  const { data, settings } = useNotes.getState();
  if (data === before) return;
  const copies = copiesToFollow(data, settings.schedules, dayKey, now());
  // The lock screen shows one list at a time.
  const latest = copies.findLast((id) => !own(before.blocks, id));
  if (latest && (await notifications.permission()) === 'granted') await followChecklist(latest);
}

/** Remembers for later copies of a repeating note whether they go on the lock screen. */
function followRepeats(blockId: string, lockScreen: boolean): void {
  const { data, settings, updateSettings } = useNotes.getState();
  const scheduleId = own(data.blocks, blockId)?.scheduleId;
  const schedule = settings.schedules.find(({ id }) => id === scheduleId);
  if (!schedule || (schedule.lockScreen ?? false) === lockScreen) return;
  updateSettings({
    schedules: settings.schedules.map((each) =>
      each === schedule ? { ...each, lockScreen } : each,
    ),
  });
}

/** `until` is compared, too: in another time zone the day ends at another moment. */
const isAsShown = (known: KnownNotice, { title, body, data }: Notice) =>
  known.title === title &&
  known.body === body &&
  known.data.next === data.next &&
  known.data.until === liveEndsAt(now());

/**
 * Updates the list on the lock screen from its note. Then updates `following` from the lock screen, where the user
 * may have put the list away.
 */
export const syncLockScreen = oneAtATime(() => sync().catch(() => {}));

async function sync(): Promise<void> {
  const shown = (await notifications.shown()).filter(isList);
  if (!useNotes.getState().hydrated) return;
  const following: string[] = [];
  for (const known of shown) {
    const blockId = known.id.slice(LIST_PREFIX.length);
    const notice = known.data.day === todayKey(now()) ? noticeFor(blockId) : null;
    if (!notice) {
      await notifications.dismiss(known.id);
      continue;
    }
    following.push(blockId);
    if (!isAsShown(known, notice)) await show(notice);
  }
  if (following.join() !== useUI.getState().following.join()) useUI.setState({ following });
}
