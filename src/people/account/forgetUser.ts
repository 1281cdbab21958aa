import { connection, hasSignedIn } from '../server/shareClient';
import { useShare } from '../useShare';

/** Signs out when all data on this device is erased. Works offline, and loads no code if nobody has signed in. */
export async function forgetUser(): Promise<void> {
  useShare.setState({ user: null, invites: [] });
  if (await hasSignedIn()) await connection.forgetSignIn();
}
