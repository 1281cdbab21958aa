import { blockIsEmpty } from '@/model/notes/emptiness';
import { pinnedBlockIds } from '@/model/notes/noteLists';
import { blocksForDay } from '@/model/notes/noteOperations';
import { decideTopOfMind, topOfMindSummary } from '@/model/notices/topOfMind';
import { oneAtATime } from '@/model/oneAtATime';
import { own } from '@/model/own';
import { type OpenNotes, openNotes } from '@/model/pages/openNotes';
import type { Block, DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import type { Buttons, Channel } from '@/platform/notifications/types';
import { useNotes } from '@/state/useNotes';
import { hideOutside, NOTICE_COVERS } from '@/surfaces/covers/covers';
import { mayPost } from './mayPost';

export const TOP_OF_MIND_ID = 'top-of-mind';
export const TOP_OF_MIND_DONE_ACTION = 'done-for-today';
const TOP_OF_MIND_TITLE = 'Today’s Note';

const TOP_OF_MIND_CATEGORY: Buttons = {
  id: 'top-of-mind',
  buttons: [{ id: TOP_OF_MIND_DONE_ACTION, title: 'Done for today' }],
};

const CHANNEL: Channel = {
  id: 'today-top',
  name: 'Top of Mind',
  description: 'Keeps Today at the top of your notifications while it has notes.',
  manner: 'quiet',
  replaces: 'today',
};

/** The notes that Today shows, pinned notes of other days first. */
function notesOnToday(data: OpenNotes, today: DayKey): Block[] {
  const pinned = pinnedBlockIds(data).flatMap((id) => own(data.blocks, id) ?? []);
  const fromOtherDays = pinned.filter(({ dayKey }) => dayKey !== today);
  return [...fromOtherDays, ...blocksForDay(data, today)].filter((block) => !blockIsEmpty(block));
}

/**
 * Updates or removes the notification that shows Today's notes. It is posted only when the user leaves the
 * application: while Today is open, they don't need it.
 */
export const syncTopOfMind = oneAtATime((isLeaving) => sync(isLeaving).catch(() => {}));

async function sync(isLeaving: boolean): Promise<void> {
  const isShown = (await notifications.shown()).some(({ id }) => id === TOP_OF_MIND_ID);
  const { hydrated, data, settings, updateSettings } = useNotes.getState();
  if (!hydrated) return;
  const today = todayKey(now());
  const notes = notesOnToday(openNotes(data), today);
  const decision = decideTopOfMind({
    enabled: settings.topOfMind,
    todayHasContent: notes.length > 0,
    today,
    presented: isShown,
    postedDay: settings.topOfMindPosted,
    postedSummary: settings.topOfMindPostedSummary,
    summary: hideOutside(settings) ? NOTICE_COVERS.topOfMind.body : topOfMindSummary(notes),
    handledDay: settings.topOfMindDoneFor,
  });
  if (decision.kind === 'remove') await notifications.dismiss(TOP_OF_MIND_ID);
  if (decision.kind !== 'post' || !(await mayPost(!isLeaving)) || !isLeaving) return;
  await notifications.keepShown({
    id: TOP_OF_MIND_ID,
    title: TOP_OF_MIND_TITLE,
    body: decision.summary,
    data: { day: decision.postedDay },
    channel: CHANNEL,
    buttons: TOP_OF_MIND_CATEGORY,
  });
  updateSettings({
    topOfMindPosted: decision.postedDay,
    topOfMindPostedSummary: decision.summary,
  });
}
