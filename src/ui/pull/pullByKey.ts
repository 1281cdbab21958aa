import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { keys } from '@/platform/keys';
import { tellOf } from '@/state/happenings';

/** As much as a long pull with a finger. */
const DISTANCE = 130;
const STEPS = 8;
const STEP_MS: Millis = 20;

/** Emits the events of a pull for as long as the keys are held. */
export function pullByKey(): void {
  const released = keys.released();
  const pull = (step: number) => {
    tellOf('pulled', (DISTANCE * step) / STEPS);
    if (step < STEPS) after(STEP_MS, () => pull(step + 1));
    else void released.then(() => tellOf('letGo', DISTANCE));
  };
  pull(1);
}
