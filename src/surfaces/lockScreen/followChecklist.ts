import { own } from '@/model/own';
import { lockedPageOf } from '@/model/pages/lockedPageOf';
import type { Block, DayKey, NoteData } from '@/model/records';
import { now } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import type { KnownNotice, Notice } from '@/platform/notifications/types';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { oneAtATime } from '@/storage/oneAtATime';
import { hideOutside } from '@/surfaces/covers/covers';
import { LIST_PREFIX } from './listNames';
import { endedNotice, listNotice } from './listNotice';
import { canFollow, copiesToFollow, liveChecklistState } from './liveChecklist';

const isList = ({ id }: Pick<KnownNotice, 'id'>) => id.startsWith(LIST_PREFIX);

/** Whether a note has a list that may stand on the lock screen. */
export const mayFollow = (data: NoteData, block: Block): boolean =>
  canFollow(block, now()) && lockedPageOf(data, { blockId: block.id }) === null;

function noticeFor(blockId: string): Notice | null {
  const { data, settings } = useNotes.getState();
  const block = own(data.blocks, blockId);
  if (!block || hideOutside(settings) || lockedPageOf(data, { blockId })) return null;
  const state = liveChecklistState(block);
  return state && listNotice(blockId, state, now());
}

async function show(notice: Notice): Promise<void> {
  await notifications.keepShown(notice);
  await notifications.schedule(endedNotice(notice), Number(notice.data.until));
}

async function end(id: string): Promise<void> {
  await notifications.cancel(id);
  await notifications.dismiss(id);
}

/** Puts a note's checklist on the lock screen, in the place of any other. True when it is there. */
export async function followChecklist(blockId: string): Promise<boolean> {
  const notice = noticeFor(blockId);
  if (!notice) return false;
  const permission = await notifications.permission();
  const isAllowed =
    permission === 'granted' || (permission === 'askable' && (await notifications.askPermission()));
  if (!isAllowed) return false;
  for (const { id } of (await notifications.shown()).filter(isList)) {
    if (id !== notice.id) await end(id);
  }
  await show(notice);
  useUI.setState({ following: [blockId] });
  followRepeats(blockId, true);
  return true;
}

export function unfollowChecklist(blockId: string): void {
  followRepeats(blockId, false);
  useUI.setState(({ following }) => ({ following: following.filter((id) => id !== blockId) }));
  end(LIST_PREFIX + blockId).catch(() => {});
}

/** For the day's copies of repeating notes, as soon as they are made. Nobody is asked for anything here. */
export async function followTodaysRepeats(dayKey: DayKey): Promise<void> {
  const { data, settings } = useNotes.getState();
  const wanted = copiesToFollow(data, settings.schedules, dayKey, now());
  if (wanted.length === 0 || (await notifications.permission()) !== 'granted') return;
  const shown = (await notifications.shown()).map(({ id }) => id);
  for (const id of wanted) if (!shown.includes(LIST_PREFIX + id)) await followChecklist(id);
}

/** What is done with one copy is done with the later ones too. */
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

const isAsShown = (known: KnownNotice, { title, body, data }: Notice) =>
  known.title === title && known.body === body && known.data.next === data.next;

/** Brings the list on the lock screen in line with its note. Its owner may have put it away there. */
export const syncLockScreen = oneAtATime(() => sync().catch(() => {}));

async function sync(): Promise<void> {
  const shown = (await notifications.shown()).filter(isList);
  const waiting = (await notifications.scheduled()).filter(isList);
  if (!useNotes.getState().hydrated) return;
  const following: string[] = [];
  for (const known of shown) {
    const blockId = known.id.slice(LIST_PREFIX.length);
    const notice = Number(known.data.until) > now() ? noticeFor(blockId) : null;
    if (!notice) {
      await end(known.id);
      continue;
    }
    following.push(blockId);
    if (!isAsShown(known, notice)) await show(notice);
  }
  for (const { id } of waiting) {
    if (!shown.some((known) => known.id === id)) await notifications.cancel(id);
  }
  if (following.join() !== useUI.getState().following.join()) useUI.setState({ following });
}
