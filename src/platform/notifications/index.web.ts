import { dueNotices } from '@/model/notices/dueNotices';
import type { Millis } from '@/model/records';
import { currentAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import { hearOfEnds, show, shownNotices, takeAway } from './browserNotices';
import type { Notice, Notifications, OnNoticeAnswer } from './types';

// Browsers can't schedule notices. So the page waits for the time of each, as long as it is open.

/** Timers can't wait longer than 24 days, and run late after the computer slept. So check at least this often. */
const LONGEST_WAIT_MS: Millis = 60_000;

const waiting = new Map<string, { readonly notice: Notice; readonly at: Millis }>();
let cancelTimer = () => {};
let tellAnswer: OnNoticeAnswer = async () => {};
let isLoudWhileOpen = (_id: string) => true;

function deliverDue(): void {
  cancelTimer();
  const due = [...waiting.values()].filter(({ at }) => at <= now()).sort((a, b) => a.at - b.at);
  for (const { notice } of due) waiting.delete(notice.id);
  const isSeen = currentAppState() === 'active';
  for (const notice of dueNotices(due, now())) {
    show(notice, { silent: isSeen && !isLoudWhileOpen(notice.id) });
  }
  const next = Math.min(...[...waiting.values()].map(({ at }) => at));
  if (waiting.size > 0) cancelTimer = after(Math.min(next - now(), LONGEST_WAIT_MS), deliverDue);
}

/** The notices from `keepShown`, by id. */
const kept = new Map<string, Notice>();

hearOfEnds((notice, how) => {
  const button = how === 'closed' ? kept.get(notice.id)?.buttons?.buttons[0]?.id : null;
  if (button !== undefined) void tellAnswer({ ...notice, button, atStart: false });
});

export const notifications: Notifications = {
  permission: async () => {
    if (!('Notification' in window)) return 'refused';
    const { permission } = Notification;
    if (permission === 'default') return 'askable';
    return permission === 'granted' ? 'granted' : 'refused';
  },
  askPermission: async () => (await Notification.requestPermission()) === 'granted',

  scheduled: async () => {
    deliverDue();
    return [...waiting.values()].map(({ notice }) => notice);
  },
  schedule: async (notice, at) => {
    waiting.set(notice.id, { notice, at });
    deliverDue();
  },
  cancel: async (id) => {
    waiting.delete(id);
  },

  shown: async () => shownNotices(),
  keepShown: async (notice) => {
    kept.set(notice.id, notice);
    show(notice, { silent: true, requireInteraction: true });
  },
  dismiss: async (id) => takeAway(id),
  dismissAll: async () => {
    for (const { id } of shownNotices()) takeAway(id);
  },

  listen: (onAnswer, isLoud) => {
    tellAnswer = onAnswer;
    isLoudWhileOpen = isLoud;
    return () => {
      tellAnswer = async () => {};
    };
  },

  openedFromNotice: () => false,

  onlyWhileOpen: true,
};
