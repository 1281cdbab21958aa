import { authenticate, hasScreenLock } from '@/platform/authentication';
import { after } from '@/platform/clock';
import { ask, tell } from '@/ui/dialog/dialog';
import { openApp } from '../appLock/appLock';
import { usePageUnlocks } from './usePageUnlocks';

/**
 * Calls within this time share one question. While the phone asks, the user can't press anything else. So a later
 * call means that the question is gone, and the phone must ask again.
 */
const SAME_QUESTION_MS = 1000;

let question: Promise<boolean> | null = null;
let lastId = 0;

/** Has the phone ask its owner for a proof. Calls at the same moment get the same answer. */
export function promptOwner(reason: string, askInstead: () => Promise<boolean>): Promise<boolean> {
  if (question) return question;
  const asked = prompt(reason, askInstead);
  question = asked;
  const forget = () => {
    if (question === asked) question = null;
  };
  after(SAME_QUESTION_MS, forget);
  void asked.then(forget);
  return asked;
}

async function prompt(reason: string, askInstead: () => Promise<boolean>): Promise<boolean> {
  const id = ++lastId;
  usePageUnlocks.setState({ asking: true, failed: false });
  const passed = await authenticate(reason, askInstead);
  // Older phones ask on another screen, which sends the application to the background and so locks it.
  if (passed) openApp();
  if (id === lastId) usePageUnlocks.setState({ asking: false, failed: !passed });
  return passed;
}

/** Like `promptOwner`, but for one action instead of the whole application. Tells the user if the phone has no lock. */
export async function askOwner(reason: string): Promise<boolean> {
  const passed = await promptOwner(reason, () => askWithoutProof(reason));
  if (!passed) void tellIfNoPasscode();
  return passed;
}

async function askWithoutProof(reason: string): Promise<boolean> {
  const answer = await ask(
    reason,
    'A browser can’t check who you are. A lock keeps notes out of sight here, but not safe from anyone who uses this computer.',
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
