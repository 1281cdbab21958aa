import { connection, hasSignedIn } from '../server/shareClient';
import { useShare } from '../useShare';

/** Looks who signed in on an earlier day. That needs no network. */
export async function findUser(): Promise<void> {
  if (useShare.getState().user !== undefined) return;
  const last = (await hasSignedIn()) ? await connection.lastUser().catch(() => null) : null;
  // Somebody may have signed in meanwhile.
  useShare.setState(({ user }) => ({ user: user ?? last }));
}
