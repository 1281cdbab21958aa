import { startSystemIntegrations } from './feedSystem';
import { startLiveRunSheet } from './followRunSheet';
import { live, system, watch } from './modules';
import { startWatch } from './startWatch';

/** A job for the phones that have what this folder is about. On all others it does nothing. */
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
