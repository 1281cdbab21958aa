// For dialogs that don't follow from an action of the user. A dialog takes the focus: letters typed at that
// moment would be lost, and a space would press its button. So these wait until the user has stopped writing.

import { whenNotWriting } from '@/state/whenNotWriting';
import { ask, tell } from './dialog';

export const askAfterWriting: typeof ask = (...question) =>
  new Promise((resolve) => {
    whenNotWriting(() => resolve(ask(...question)));
  });

export const tellAfterWriting: typeof tell = (...words) =>
  new Promise((resolve) => {
    whenNotWriting(() => resolve(tell(...words)));
  });
