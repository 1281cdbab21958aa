import { authenticate, hasScreenLock } from '@/platform/authentication';
import { ask, tell } from '@/ui/dialog/dialog';
import { usePageUnlocks } from './usePageUnlocks';

let pending: Promise<boolean> | null = null;

/** Has the phone ask its owner. Whoever asks while it does so gets the same answer. */
export function askOwner(reason: string): Promise<boolean> {
  pending ??= prompt(reason);
  return pending;
}

async function prompt(reason: string): Promise<boolean> {
  usePageUnlocks.setState({ asking: true, failed: false });
  const passed = await authenticate(reason, () => askWithoutProof(reason));
  pending = null;
  if (!passed) void tellIfNoPasscode();
  usePageUnlocks.setState({ asking: false, failed: !passed });
  return passed;
}

async function askWithoutProof(reason: string): Promise<boolean> {
  const answer = await ask(
    reason,
    'A browser can’t check who you are. A lock keeps pages out of sight here, but not safe from anyone who uses this computer.',
    [{ label: 'Cancel', kind: 'cancel' }, { label: 'Continue' }],
  );
  return answer === 'Continue';
}

/** True when the phone can't lock anything: the user has been told what it takes. */
export async function tellIfNoPasscode(): Promise<boolean> {
  if (await hasScreenLock()) return false;
  await tell(
    'Set up a screen lock first',
    'Vellumary’s locks use your fingerprint, face unlock or screen lock, and this phone has none. Add one in your phone’s Settings › Security, then try again. Your notes are all still here.',
  );
  return true;
}
