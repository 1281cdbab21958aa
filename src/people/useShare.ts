import { BUILD } from '@/platform/build';
import { createShareState } from './createShareState';

/**
 * What is true of sharing for the moment. What is shared stands with the notes themselves.
 *
 *     const invites = useShare((share) => share.invites);
 */
export const useShare = createShareState(BUILD.share !== null);
