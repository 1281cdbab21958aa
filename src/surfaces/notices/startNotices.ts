import { Platform } from 'react-native';
import { REMINDER_PREFIX } from '@/model/notices/desiredReminders';
import type { Millis } from '@/model/records';
import { onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { hideOutside } from '@/surfaces/covers/covers';
import { syncLockScreen } from '@/surfaces/lockScreen/followChecklist';
import { mayChangeOutside } from '@/surfaces/mayChangeOutside';
import { answerNotice } from './answerNotice';
import { mayPost } from './mayPost';
import { syncReminders } from './reminders';
import { syncPlanned } from './syncPlanned';
import { syncTopOfMind } from './topOfMind';

/** Browsers have no lock screen. The condition keeps `syncLockScreen` out of their bundle. */
const syncLists = Platform.OS === 'web' ? async () => {} : syncLockScreen;

const PAUSE_MS: Millis = 1200;
/** The day or the phone's clock may have changed without any change to the notes. */
const AT_LEAST_EVERY_MS: Millis = 60 * 60_000;

/**
 * Keeps the phone's notifications in line with the notes, and answers them. While the user is editing, only the
 * reminders are updated: the item being typed may be due within a minute.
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
    useNotes.subscribe((notes, before) => {
      const isCovered = hideOutside(notes.settings) && !hideOutside(before.settings);
      if (isCovered) notifications.dismissAll().catch(() => {});
      if (mayChangeOutside(notes, before)) syncSoon();
    }),
    hearOf('editEnded', syncSoon),
    onAppState((state) => {
      if (state === 'active') {
        syncSoon();
        // The user may have changed the permission in the phone's settings.
        mayPost(false).catch(() => {});
      }
      // Android stops the timers of an application in the background.
      if (state === 'background') sync(true);
    }),
  ];
  syncSoon();
  return () => {
    cancel();
    for (const stop of stops) stop();
  };
}
