import { router } from 'expo-router';
import { isText } from '@/model/exchange/checkValues';
import { dayOfCopy } from '@/model/notes/copyId';
import { REMINDER_PREFIX } from '@/model/notices/desiredReminders';
import { snooze } from '@/model/notices/withSnoozes';
import { own } from '@/model/own';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import type { NoticeAnswer } from '@/platform/notifications/types';
import { useNotes } from '@/state/useNotes';
import { changeOnce } from '@/storage/inbox/changeOnce';
import { holdOpenToTyping } from '@/surfaces/arrivals/typingHold';
import { leadElsewhere } from '@/surfaces/arrivals/useOfferAgain';
import { finishTyped } from '@/surfaces/finishTyped';
import { LIST_PREFIX, PUT_AWAY, TICK_PREFIX } from '@/surfaces/lockScreen/listNames';
import { syncOutside } from '@/surfaces/syncOutside';
import { openAmongPages } from '@/ui/openAmongPages';
import { CHECK_IN_ID } from './checkIn';
import { REMINDER_DONE_ACTION, REMINDER_SNOOZE_ACTION } from './reminders';
import { TOP_OF_MIND_DONE_ACTION, TOP_OF_MIND_ID } from './topOfMind';

/**
 * Handles a tap on a notification or on one of its buttons, whether the application is open, starting or closed.
 * After a button, the notification stays until the change is saved, so that no answer gets lost.
 */
export async function answerNotice(answer: NoticeAnswer): Promise<void> {
  const { id, button, postedAt } = answer;
  if (button === null) return openFrom(answer);
  const change = changeFor(answer);
  if (change) {
    await changeOnce('notices', `${id} ${button} ${postedAt}`, change);
    // A list on the lock screen stays after a tick, and shows its next items.
    if (!button.startsWith(TICK_PREFIX)) await notifications.dismiss(id);
    await syncOutside();
  }
}

function changeFor({ id, button, data }: NoticeAnswer): (() => void) | null {
  const { updateSettings, tickItems } = useNotes.getState();
  if (id === TOP_OF_MIND_ID && button === TOP_OF_MIND_DONE_ACTION) {
    // The notice's own day: the user may press the button after midnight.
    const day = isText(data.day) ? data.day : todayKey(now());
    return () => updateSettings({ topOfMindDoneFor: day });
  }
  if (button === PUT_AWAY) return () => {};
  if (button?.startsWith(TICK_PREFIX)) {
    const itemId = button.slice(TICK_PREFIX.length);
    return () => tickItems([{ blockId: String(data.blockId), itemId, done: true }]);
  }
  if (!id.startsWith(REMINDER_PREFIX)) return null;
  const blockId = String(data.blockId);
  if (button === REMINDER_DONE_ACTION)
    return () => {
      makeMissingCopy(blockId);
      finishTyped(blockId);
      tickItems([{ blockId, itemId: String(data.itemId), done: true }]);
    };
  if (button !== REMINDER_SNOOZE_ACTION) return null;
  return () => {
    makeMissingCopy(blockId);
    const { reminderSnoozes } = useNotes.getState().settings;
    updateSettings({ reminderSnoozes: snooze(reminderSnoozes, id, new Date(now())) });
  };
}

/** A repeating note may remind on a day on which the application wasn't opened. Then its copy is made now. */
function makeMissingCopy(blockId: string): void {
  const { data, makeScheduledCopies } = useNotes.getState();
  const day = dayOfCopy(blockId);
  if (day && !own(data.blocks, blockId)) makeScheduledCopies(day);
}

/** Opens the list that the notification is about, on Today or on its page. Other notifications just open Today. */
function openFrom({ id, data, atStart }: NoticeAnswer): void {
  const isList = id === CHECK_IN_ID || id.startsWith(LIST_PREFIX);
  // The application starts with Today anyway.
  if (!isList && atStart) return;
  if (!isList && id !== TOP_OF_MIND_ID && !id.startsWith(REMINDER_PREFIX)) return;
  const block = isList && isText(data.blockId) ? data.blockId : undefined;
  const pageId = block && own(useNotes.getState().data.blocks, block)?.pageId;
  holdOpenToTyping();
  leadElsewhere();
  if (pageId) openAmongPages(pageId, { block });
  else router.dismissTo({ pathname: '/', params: { block } });
}
