import type { Millis } from '@/model/records';
import type { CurrentAppState, OnAppState } from '@/platform/appState/types';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';

/** After the first screen. */
const AT_START_MS: Millis = 500;
/** Restarts with each change, so that typing isn't interrupted. */
const AFTER_CHANGE_MS: Millis = 4000;
const AFTER_EDITING_MS: Millis = 1500;
const ON_RETURN_MS: Millis = 300;
const AT_LEAST_EVERY_MS: Millis = 60_000;

type Triggers = {
  readonly sync: () => Promise<void>;
  readonly isOn: () => boolean;
  readonly onOwnChange: (listener: () => void) => () => void;
  readonly onAppState: OnAppState;
  readonly currentAppState: CurrentAppState;
};

/** Starts a pass soon after a change, and once a minute to fetch changes of other devices. */
export function startSyncing(triggers: Triggers): () => void {
  const { sync, isOn, onOwnChange, onAppState, currentAppState } = triggers;
  let cancelSoon = () => {};
  let cancelTick = () => {};

  const syncAtOnce = () => {
    if (isOn()) void sync();
  };
  const syncIn = (ms: Millis) => {
    cancelSoon();
    if (isOn()) cancelSoon = after(ms, syncAtOnce);
  };
  const tick = () => {
    cancelTick = after(AT_LEAST_EVERY_MS, () => {
      if (currentAppState() === 'active') syncAtOnce();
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
