import { dueNotices } from '@/model/notices/dueNotices';
import type { Millis } from '@/model/records';
import { currentAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import type { Notice, Notifications, OnNoticeAnswer } from './types';

// A browser delivers nothing later by itself. So this page waits for the time of each notice, for as
// long as it is open.

/** Browsers can't wait longer than 24 days, and a computer that slept has lost time. */
const LONGEST_WAIT_MS: Millis = 60_000;

const waiting = new Map<string, { readonly notice: Notice; readonly at: Millis }>();
const shown = new Map<string, { readonly notice: Notice; readonly close: () => void }>();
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

function show(notice: Notice, options: NotificationOptions): void {
  const { id, title, body, data } = notice;
  const postedAt = now();
  let notification: Notification;
  try {
    notification = new Notification(title, { ...options, body, tag: id, icon: '/favicon.ico' });
  } catch {
    return; // Browsers on phones only let pages have them that can also run without a tab.
  }
  shown.set(id, { notice, close: () => notification.close() });
  notification.onclose = () => {
    if (shown.get(id)?.notice === notice) shown.delete(id);
  };
  notification.onclick = () => {
    window.focus();
    notification.close();
    void tellAnswer({ id, title, body, data, postedAt, button: null, atStart: false });
  };
}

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

  shown: async () => [...shown.values()].map(({ notice }) => notice),
  keepShown: async (notice) => show(notice, { silent: true, requireInteraction: true }),
  dismiss: async (id) => shown.get(id)?.close(),
  dismissAll: async () => {
    for (const { close } of shown.values()) close();
  },

  listen: (onAnswer, isLoud) => {
    tellAnswer = onAnswer;
    isLoudWhileOpen = isLoud;
    return () => {
      tellAnswer = async () => {};
    };
  },

  openedFrom: () => null,

  onlyWhileOpen: true,
};
