import { router } from 'expo-router';
import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { device } from '@/platform/device';
import { ask, tell } from '@/ui/dialog/dialog';
import { reasonOf } from './useTask';

/** Ends everything that the user shares, and leaves what others share with them. */
export async function askToStopSharing(): Promise<void> {
  const answer = await ask(
    'Stop sharing everything?',
    `Everything you’ve shared comes off Vellumary’s server, and you leave what others shared with you. Every note and page stays ${device.place}.`,
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Stop Sharing', kind: 'destructive' },
    ],
  );
  if (answer !== 'Stop Sharing') return;
  if (!useShare.getState().user) return askToSignIn();
  try {
    await (await withPeople()).stopSharingEverything();
  } catch (error) {
    await tell('Couldn’t do that', reasonOf(error));
  }
}

async function askToSignIn(): Promise<void> {
  const answer = await ask(
    'Sign in first',
    'Your shared notes are still on Vellumary’s server. Sign in to take them off; nothing has changed yet.',
    [{ label: 'Cancel', kind: 'cancel' }, { label: 'Sign In' }],
  );
  if (answer === 'Sign In') router.push('/settings/sharing');
}
