import { checkInFor } from '@/model/notices/checkInFor';
import { planNotices } from '@/model/notices/planNotices';
import type { Channel } from '@/platform/notifications/types';
import { hideOutside, NOTICE_COVERS } from '@/surfaces/covers/covers';
import { say } from '@/voice/say';
import { createNoticeSync, endOfItsDay } from './createNoticeSync';

export const CHECK_IN_ID = 'check-in';

const CHANNEL: Channel = {
  id: 'check-in',
  name: 'Check in on open lists',
  description: 'Once a day, when today’s lists still have things to tick.',
  manner: 'normal',
};

const sync = createNoticeSync({
  wanted: ({ data, settings }, after) => {
    const checkIn = checkInFor(data, after, settings.checkIn, settings.checkInTime);
    if (!checkIn) return [];
    const { at, blockId, count, list } = checkIn;
    const { title, body } = NOTICE_COVERS.checkIn;
    return [
      {
        id: CHECK_IN_ID,
        at,
        data: { at, blockId },
        lapses: endOfItsDay(at),
        channel: CHANNEL,
        title,
        body: hideOutside(settings) ? body : say('checkIn', { count, list }),
      },
    ];
  },
  plan: (wanted, scheduled) =>
    planNotices(
      CHECK_IN_ID,
      wanted,
      scheduled,
      (entry, { at, body }) => entry.at === at && entry.body === body,
    ),
});

/** Plans today's check-in, or takes it back. */
export const syncCheckIn = () => sync(true);
