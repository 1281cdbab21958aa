// A list on the lock screen is a notification that stays, with a button for each of the items that come next.
import type { DayKey } from '@/model/records';
import { shorten } from '@/model/text/wholeCharacters';
import type { Buttons, Channel, Notice } from '@/platform/notifications/types';
import { LIST_PREFIX, PUT_AWAY, TICK_PREFIX } from './listNames';
import type { LiveChecklistState } from './liveChecklist';

const CHANNEL: Channel = {
  id: 'lock-screen',
  name: 'Lists on the Lock Screen',
  description: 'The list you put there, until midnight.',
  manner: 'quiet',
};

/** Android shows at most three buttons. */
const MOST_BUTTONS = 3;
const LONGEST_BUTTON = 18;
const MOST_LINES = 9;

export function listNotice(
  blockId: string,
  { title, items }: LiveChecklistState,
  day: DayKey,
): Notice {
  const open = items.filter(({ done }) => !done);
  const next = open.slice(0, MOST_BUTTONS);
  const lines = open.slice(0, MOST_LINES).map(({ text }) => text);
  if (open.length > lines.length) lines.push(`+${open.length - lines.length} more`);
  const buttons: Buttons['buttons'] =
    next.length > 0
      ? next.map(({ id, text }) => ({
          id: TICK_PREFIX + id,
          title: `✓ ${shorten(text, LONGEST_BUTTON)}`,
        }))
      : [{ id: PUT_AWAY, title: 'Put away' }];
  return {
    id: LIST_PREFIX + blockId,
    title,
    body: [...lines, `${items.length - open.length} of ${items.length} done`].join('\n'),
    data: { blockId, next: next.map(({ id }) => id).join(), day },
    channel: CHANNEL,
    buttons: { id: 'lock-screen', buttons },
  };
}
