import { noteOf } from '@/editor/edits/noteOf';
import { lendEmoji } from '@/platform/emoji';
import { keepOwnFiles } from '@/platform/ownFiles';
import { protectFiles } from '@/platform/protectFiles';
import { hearOf } from '@/state/happenings';
import { FONT_ASSETS } from '@/theme/fontAssets';
import type { Job } from '../startAll';
import { copyWords } from './copyWords';
import { fetchScreens } from './Later';
import { printScreen } from './printScreen';

/** The jobs that only browsers need, in the order in which they start. */
export const BROWSER_JOBS: readonly Job[] = [
  // Lazy screens first, because the user may open one at any moment. The service worker then caches all files.
  () =>
    void fetchScreens()
      .catch(() => {})
      .then(keepOwnFiles),
  () => lendEmoji(Object.keys(FONT_ASSETS)),
  // Once there is a note to lose. A note that was left empty is already gone here.
  () => hearOf('editEnded', (id) => noteOf(id) && protectFiles()),
  copyWords,
  printScreen,
];
