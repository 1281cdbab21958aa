import type { Millis } from '@/model/records';
import type { AppState } from '@/platform/appState/types';
import { now } from '@/platform/clock';
import type { Notice, Notifications, OnNoticeAnswer } from '@/platform/notifications/types';

/** Later than this, a notice comes without a sound. */
const LATE_MS: Millis = 30 * 60_000;

type Delivered = { readonly notice: Notice; readonly at: Millis };

/** A phone that delivers notifications, as far as the application knows one. Time is the tests' own. */
export const phone = {
  waiting: new Map<string, { readonly notice: Notice; readonly at: Millis }>(),
  /** Of those that wait, the ones that it will really deliver. */
  alarms: new Set<string>(),
  shown: new Map<string, Delivered>(),
  /** All that ever rang, in order. */
  delivered: [] as Delivered[],
  permission: 'granted' as 'granted' | 'askable' | 'refused',
  /** How often its owner was asked, and what they say. */
  asked: 0,
  says: true,
  calls: 0,
  appState: 'active' as AppState,
  appStateListeners: new Set<(state: AppState) => void>(),
  onAnswer: (async () => {}) as OnNoticeAnswer,

  reset() {
    for (const list of [phone.waiting, phone.alarms, phone.shown, phone.appStateListeners])
      list.clear();
    phone.delivered = [];
    Object.assign(phone, { permission: 'granted', asked: 0, says: true, calls: 0 });
    phone.appState = 'active';
  },

  /** Delivers what is due. */
  deliver() {
    const due = [...phone.waiting.values()].filter(
      ({ notice, at }) => at <= now() && phone.alarms.has(notice.id),
    );
    for (const { notice, at } of due.sort((a, b) => a.at - b.at)) {
      phone.waiting.delete(notice.id);
      phone.shown.set(notice.id, { notice, at });
      phone.delivered.push({ notice, at });
    }
    return due.map(({ notice }) => notice);
  },

  /**
   * Turns it on again, as `plugins/withNoticeEnds.js` has it: what fell due meanwhile comes now, without a sound
   * when it is long late, unless it is no longer true.
   */
  restart() {
    phone.shown.clear();
    const due = [...phone.waiting.values()].filter(({ at }) => at <= now());
    for (const { notice, at } of due) {
      phone.waiting.delete(notice.id);
      if (notice.lapses && notice.lapses <= now()) continue;
      phone.shown.set(notice.id, { notice, at });
      if (now() - at <= LATE_MS) phone.delivered.push({ notice, at: now() });
    }
  },

  go(state: AppState) {
    phone.appState = state;
    for (const listener of [...phone.appStateListeners]) listener(state);
  },

  /** Presses a button under a notification, or taps the notification itself. */
  answer({ notice, at }: Delivered, button: string | null) {
    return phone.onAnswer({ ...notice, button, postedAt: at, atStart: false });
  },
};

export const phoneNotifications: Notifications = {
  permission: async () => phone.permission,
  askPermission: async () => {
    phone.asked += 1;
    if (phone.says) phone.permission = 'granted';
    return phone.says;
  },
  scheduled: async () => [...phone.waiting.values()].map(({ notice }) => notice),
  schedule: async (notice, at) => {
    phone.calls += 1;
    phone.alarms.add(notice.id);
    if (at > now()) phone.waiting.set(notice.id, { notice, at });
    else phone.waiting.delete(notice.id);
  },
  cancel: async (id) => {
    phone.calls += 1;
    phone.waiting.delete(id);
  },
  shown: async () => {
    for (const { notice } of [...phone.shown.values()]) {
      if (Number(notice.data.until) <= now()) phone.shown.delete(notice.id);
    }
    return [...phone.shown.values()].map(({ notice }) => notice);
  },
  keepShown: async (notice, until) => {
    phone.calls += 1;
    const data = until === undefined ? notice.data : { ...notice.data, until };
    phone.shown.set(notice.id, { notice: { ...notice, data }, at: now() });
  },
  dismiss: async (id) => void phone.shown.delete(id),
  dismissAll: async () => phone.shown.clear(),
  listen: (onAnswer) => {
    phone.onAnswer = onAnswer;
    return () => {
      phone.onAnswer = async () => {};
    };
  },
  openedFromNotice: () => false,
  onlyWhileOpen: false,
};
