import type { ShareDevice } from '../shareDevice';

/** The signed-in user and the client for the server. Null if nobody is signed in, or the client can't be loaded. */
export async function signedIn({ share, client }: Pick<ShareDevice, 'share' | 'client'>) {
  const { user } = share.getState();
  const server = user && (await client().catch(() => null));
  return user && server && { user, server };
}

export type Account = NonNullable<Awaited<ReturnType<typeof signedIn>>>;

/** Whether the same user is still signed in. */
export const isStillIn = ({ share }: Pick<ShareDevice, 'share'>, { user }: Account): boolean =>
  share.getState().user?.id === user.id;
