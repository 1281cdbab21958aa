import type { Millis } from '@/model/records';
import type { AppState } from '@/platform/appState/types';
import { now } from '@/platform/clock';
import type { Notice, Notifications, OnNoticeAnswer } from '@/platform/notifications/types';

/** A notice that is later than this appears without a sound. */
const LATE_MS: Millis = 30 * 60_000;

type Delivered = { readonly notice: Notice; readonly at: Millis };

/** A fake phone that delivers notifications. It uses the tests' fake timers. */
export const phone = {
  waiting: new Map<string, { readonly notice: Notice; readonly at: Millis }>(),
  /** The ids of the waiting notices that have an alarm. Without one a notice isn't delivered. */
  alarms: new Set<string>(),
  shown: new Map<string, Delivered>(),
  /** All notices that were delivered with a sound, in order. */
  delivered: [] as Delivered[],
  permission: 'granted' as 'granted' | 'askable' | 'refused',
  /** How often the user was asked for permission. */
  asked: 0,
  /** The user's answer. */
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

  /** Delivers the notices that are due. */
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
   * Simulates a restart of the phone, as `plugins/withNoticeEnds.js` handles it. Notices that became due
   * while it was off appear now, without a sound if they are late, and not at all if they have lapsed.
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
