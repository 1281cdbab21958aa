import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { connection, hasSignedIn } from '../server/shareClient';
import { useShare } from '../useShare';

const RETRY_MS: Millis = 30_000;

/** Restores the signed-in user from this device, without the network. */
export async function findUser(): Promise<void> {
  if (useShare.getState().user === undefined) await readUser();
}

async function readUser(): Promise<void> {
  const last = (await hasSignedIn()) ? await connection.lastUser().catch(tryLater) : null;
  // The user may have signed in meanwhile.
  useShare.setState(({ user }) => ({ user: user ?? last }));
}

/** The browser couldn't fetch the code that reads the sign-in. Until it can, nobody counts as signed in. */
function tryLater(): null {
  after(RETRY_MS, () => void readUser());
  return null;
}
