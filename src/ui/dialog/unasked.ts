// Dialogs that nobody asked for. A dialog takes the focus: letters typed at that moment would be lost, and
// a space would press its button. So these wait until the note, title or search being written is left.

import { whenNotWriting } from '@/state/whenNotWriting';
import { ask, tell } from './dialog';

export const askUnasked: typeof ask = (...question) =>
  new Promise((resolve) => {
    whenNotWriting(() => resolve(ask(...question)));
  });

export const tellUnasked: typeof tell = (...words) =>
  new Promise((resolve) => {
    whenNotWriting(() => resolve(tell(...words)));
  });
