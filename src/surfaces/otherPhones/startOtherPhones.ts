import { startSystemIntegrations } from './feedSystem';
import { startLiveRunSheet } from './followRunSheet';
import { live, system, watch } from './modules';
import { startWatch } from './startWatch';

/** A job: starts what the phone has a native module for. On Android that is nothing. */
export function startOtherPhones(): () => void {
  const stops = [
    ...(live.supported() ? [startLiveRunSheet()] : []),
    ...(watch.supported() ? [startWatch()] : []),
    ...(system.available ? [startSystemIntegrations()] : []),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
