import { withPeople } from '@/people/withPeople';
import { device } from '@/platform/device';
import { ask, tell } from '@/ui/dialog/dialog';
import { reasonOf } from './useTask';

const STILL_HERE = `Your notes are all still here, ${device.place}.`;
const BY_HAND =
  'Vellumary couldn’t remove itself from your Apple Account, so do it by hand: on an iPhone, iPad or Mac, Settings › your name › Sign in with Apple › Vellumary › Stop Using, or sign in at account.apple.com.';

export async function askToDeleteAccount(): Promise<void> {
  const answer = await ask(
    'Delete your account?',
    `Your sign-in, your name and everything you’ve shared are deleted from Vellumary’s server, and you leave what others shared with you. Every note and page stays ${device.place}. This can’t be undone.`,
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Delete Account', kind: 'destructive' },
    ],
  );
  if (answer !== 'Delete Account') return;
  try {
    const { appleLeft } = await (await withPeople()).deleteAccount();
    await tell('Account deleted', appleLeft ? `${STILL_HERE} ${BY_HAND}` : STILL_HERE);
  } catch (error) {
    await tell('Couldn’t delete it', reasonOf(error));
  }
}
