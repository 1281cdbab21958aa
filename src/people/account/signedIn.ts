import type { ShareDevice } from '../shareDevice';

/** Who is signed in, and their way to the server. Null when there is nobody, or no way. */
export async function signedIn({ share, client }: Pick<ShareDevice, 'share' | 'client'>) {
  const { user } = share.getState();
  const server = user && (await client().catch(() => null));
  return user && server && { user, server };
}

export type Account = NonNullable<Awaited<ReturnType<typeof signedIn>>>;

/** Nobody has signed out meanwhile. */
export const isStillIn = ({ share }: Pick<ShareDevice, 'share'>, { user }: Account): boolean =>
  share.getState().user?.id === user.id;
