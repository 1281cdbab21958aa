import { Platform } from 'react-native';
import { REMINDER_PREFIX } from '@/model/notices/desiredReminders';
import type { Millis } from '@/model/records';
import type { Settings } from '@/model/settings';
import { onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { hideOutside } from '@/surfaces/covers/covers';
import { syncLockScreen } from '@/surfaces/lockScreen/followChecklist';
import { answerNotice } from './answerNotice';
import { syncReminders } from './reminders';
import { syncPlanned } from './syncPlanned';
import { syncTopOfMind } from './topOfMind';

/** The browser's files come without it. */
const syncLists = Platform.OS === 'web' ? async () => {} : syncLockScreen;

const PAUSE_MS: Millis = 1200;
/** By then the day may be another one, or the clock, without anybody touching the application. */
const AT_LEAST_EVERY_MS: Millis = 60 * 60_000;

/** The settings that decide about notices. */
const DECIDING = [
  'itemReminders',
  'scheduleNotices',
  'schedules',
  'looseEndsHandled',
  'checkIn',
  'checkInTime',
  'topOfMind',
  'theme',
  'funExtras',
  'lockRuvo',
  'lockHideOutside',
] as const satisfies readonly (keyof Settings)[];

/**
 * Keeps the phone's notifications in line with the notes, and answers them. Most of that can wait until
 * nobody writes, but not the reminders: a call noted for the next minute may come before.
 */
export function startNotices(): () => void {
  let cancel = () => {};
  const sync = (isLeaving = false) => {
    cancel();
    cancel = after(AT_LEAST_EVERY_MS, sync);
    if (useUI.getState().editing && !isLeaving) return void syncReminders();
    void syncPlanned();
    void syncTopOfMind(isLeaving);
    void syncLists();
  };
  const syncSoon = () => {
    cancel();
    cancel = after(PAUSE_MS, sync);
  };

  const stops = [
    notifications.listen(answerNotice, (id) => id.startsWith(REMINDER_PREFIX)),
    useNotes.subscribe(({ data, hydrated, settings }, before) => {
      const isCovered = hideOutside(settings) && !hideOutside(before.settings);
      if (isCovered) notifications.dismissAll().catch(() => {});
      const isOther = DECIDING.some((name) => settings[name] !== before.settings[name]);
      if (isOther || data !== before.data || hydrated !== before.hydrated) syncSoon();
    }),
    hearOf('editEnded', syncSoon),
    onAppState((state) => {
      if (state === 'active') syncSoon();
      // Soon the phone lets no time pass here any more.
      if (state === 'background') sync(true);
    }),
  ];
  syncSoon();
  return () => {
    cancel();
    for (const stop of stops) stop();
  };
}
