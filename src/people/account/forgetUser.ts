import { connection, hasSignedIn } from '../server/shareClient';
import { useShare } from '../useShare';

/** Signs out for whoever has this device next. It asks for no network, and loads nothing if nobody signed in. */
export async function forgetUser(): Promise<void> {
  useShare.setState({ user: null, invites: [] });
  if (await hasSignedIn()) await connection.forgetSignIn();
}
