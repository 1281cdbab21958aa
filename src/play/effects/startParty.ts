import { PARTY_STEP_MS, partyColour } from '@/model/play/party';
import { after, uptime } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { isCrazy } from '@/ui/motion/crazy';
import { onceSeen } from '@/ui/timing/onceSeen';

let stop = () => {};

/**
 * Changes the accent colour twice a second for ten seconds. Another call starts this over. It ends when the user begins
 * to write, because their caret and buttons would flicker.
 */
export function startParty(): void {
  stop();
  const began = uptime();
  let cancel = () => {};
  const step = () => {
    const passingAccent = isCrazy() ? partyColour(uptime() - began) : null;
    useUI.setState({ passingAccent });
    if (passingAccent) cancel = after(PARTY_STEP_MS, step);
    else stop();
  };
  const stopHearing = hearOf('editBegun', () => {
    stop();
    onceSeen(() => useUI.setState({ passingAccent: null }));
  });
  stop = () => {
    cancel();
    stopHearing();
  };
  step();
}
