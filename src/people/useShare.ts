import { BUILD } from '@/platform/build';
import { createShareState } from './createShareState';

/**
 * The state of sharing that isn't saved. Shared notes and pages have their own `shared` property.
 *
 *     const invites = useShare((share) => share.invites);
 */
export const useShare = createShareState(BUILD.share !== null);
