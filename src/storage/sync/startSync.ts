import type { Millis } from '@/model/records';
import type { CurrentAppState, OnAppState } from '@/platform/appState/types';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';

/** After the first screen. */
const AT_START_MS: Millis = 500;
/** Restarts with each change, such as the ticks in a list. */
const AFTER_CHANGE_MS: Millis = 4000;
const AFTER_EDITING_MS: Millis = 1500;
const ON_RETURN_MS: Millis = 300;
const AT_LEAST_EVERY_MS: Millis = 60_000;

type Triggers = {
  readonly sync: () => Promise<void>;
  readonly isOn: () => boolean;
  readonly isEditing: () => boolean;
  readonly onOwnChange: (listener: () => void) => () => void;
  readonly onAppState: OnAppState;
  readonly currentAppState: CurrentAppState;
};

/**
 * Starts a pass soon after a change, and once a minute to fetch changes of other devices. While a note is being edited
 * there is none: it would upload half a sentence, and what it fetched would have to wait.
 */
export function startSyncing(triggers: Triggers): () => void {
  const { sync, isOn, isEditing, onOwnChange, onAppState, currentAppState } = triggers;
  let cancelSoon = () => {};
  let cancelTick = () => {};

  const syncAtOnce = () => {
    if (isOn()) void sync();
  };
  const syncUnlessEditing = () => {
    if (!isEditing()) syncAtOnce();
  };
  const syncIn = (ms: Millis) => {
    cancelSoon();
    if (isOn()) cancelSoon = after(ms, syncUnlessEditing);
  };
  const tick = () => {
    cancelTick = after(AT_LEAST_EVERY_MS, () => {
      if (currentAppState() === 'active') syncUnlessEditing();
      tick();
    });
  };

  const stops = [
    onOwnChange(() => syncIn(AFTER_CHANGE_MS)),
    hearOf('editEnded', () => syncIn(AFTER_EDITING_MS)),
    onAppState((state) => {
      if (state === 'active') syncIn(ON_RETURN_MS);
      // Sync at once: timers stop soon after the application is in the background.
      if (state === 'background') syncAtOnce();
    }),
  ];
  syncIn(AT_START_MS);
  tick();
  return () => {
    cancelSoon();
    cancelTick();
    for (const stop of stops) stop();
  };
}
