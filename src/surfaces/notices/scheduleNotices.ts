import { SCHEDULE_NOTICE_PREFIX, scheduleNotices } from '@/model/notes/schedules';
import { planNotices } from '@/model/notices/planNotices';
import { dayKeyFor, todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import type { Channel } from '@/platform/notifications/types';
import { hideOutside, NOTICE_COVERS } from '@/surfaces/covers/covers';
import { createNoticeSync, endOfItsDay } from './createNoticeSync';

const CHANNEL: Channel = {
  id: 'scheduled',
  name: 'Scheduled notes',
  description: 'A morning nudge on days a scheduled note comes back.',
  manner: 'normal',
};

/** Ends the id of a covered notice, so that turning covers on or off replaces the notices already scheduled. */
const COVERED = '~h';

const syncScheduled = createNoticeSync({
  wanted: ({ data, settings }, after) => {
    if (!settings.scheduleNotices) return [];
    const isCovered = hideOutside(settings);
    return scheduleNotices(data, settings, after).map(({ id, at, title, body }) => ({
      id: isCovered ? id + COVERED : id,
      at,
      data: { at },
      lapses: endOfItsDay(at),
      channel: CHANNEL,
      ...(isCovered ? NOTICE_COVERS.schedule : { title, body }),
    }));
  },
  // The same morning is another moment once the time zone has changed.
  plan: (wanted, scheduled) =>
    planNotices(SCHEDULE_NOTICE_PREFIX, wanted, scheduled, (entry, { at }) => entry.at === at),
});

/** Dismisses notices of other days. Phones do so by themselves from Android 8 on. */
async function dismissOver(): Promise<void> {
  for (const { id, data } of await notifications.shown()) {
    const isOver = dayKeyFor(Number(data.at)) !== todayKey(now());
    if (id.startsWith(SCHEDULE_NOTICE_PREFIX) && isOver) await notifications.dismiss(id);
  }
}

/**
 * Updates the notices of repeating notes. It asks for the permission only with `ask`: right after the user has let
 * a note repeat.
 */
export async function syncScheduleNotices(ask?: boolean): Promise<void> {
  await syncScheduled(ask);
  await dismissOver().catch(() => {});
}
