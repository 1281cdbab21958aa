// Dialogs that nobody asked for. A dialog takes the focus: letters typed at that moment would be lost, and
// a space would press its button. So these wait until the note, title or search being written is left.

import { whenNobodyWrites } from '@/state/whenNobodyWrites';
import { ask, tell } from './dialog';

export const askUnasked: typeof ask = (...question) =>
  new Promise((resolve) => {
    whenNobodyWrites(() => resolve(ask(...question)));
  });

export const tellUnasked: typeof tell = (...words) =>
  new Promise((resolve) => {
    whenNobodyWrites(() => resolve(tell(...words)));
  });
