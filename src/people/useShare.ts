import { BUILD } from '@/platform/build';
import { createShare } from './createShare';

/**
 * What is true of sharing for the moment. What is shared stands with the notes themselves.
 *
 *     const invites = useShare((share) => share.invites);
 */
export const useShare = createShare(BUILD.share !== null);
