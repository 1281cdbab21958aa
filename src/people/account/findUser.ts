import { connection, hasSignedIn } from '../server/shareClient';
import { useShare } from '../useShare';

/** Restores the signed-in user from this device, without the network. */
export async function findUser(): Promise<void> {
  if (useShare.getState().user !== undefined) return;
  const last = (await hasSignedIn()) ? await connection.lastUser().catch(() => null) : null;
  // The user may have signed in meanwhile.
  useShare.setState(({ user }) => ({ user: user ?? last }));
}
