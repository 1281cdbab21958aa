import { PARTY_STEP_MS, partyColour } from '@/model/play/party';
import { after, now } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { isCrazy } from '@/ui/motion/crazy';

let stop = () => {};

/** For ten seconds the accent is another colour twice a second. A second party starts it over. */
export function startParty(): void {
  stop();
  const began = now();
  const step = () => {
    const passingAccent = isCrazy() ? partyColour(now() - began) : null;
    useUI.setState({ passingAccent });
    stop = passingAccent ? after(PARTY_STEP_MS, step) : () => {};
  };
  step();
}
