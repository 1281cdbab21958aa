import type { ShareInfo } from '@/model/records';
import type { ShareClient } from '../shareDevice';

/** Ends the user's own share for all members, or takes the user out of another person's share. */
export const leaveShare = (
  server: ShareClient,
  { id, mine }: Pick<ShareInfo, 'id' | 'mine'>,
  userId: string | undefined,
) =>
  mine
    ? server.from('shared_items').delete().eq('id', id)
    : server.from('shared_members').delete().eq('item_id', id).eq('user_id', userId);
