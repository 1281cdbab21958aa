import { mix } from '../colour';
import { readable } from '../palette';
import type { ToastSkin } from './toastSkins';

type Worn = Pick<ToastSkin, 'bg' | 'fg' | 'captionColor' | 'action'>;

/** The small words of a toast: as near to the colours of its skin as they can still be read. */
export const toastWords = ({ bg, fg, captionColor, action }: Worn) => ({
  caption: readable(captionColor, [bg], fg),
  // On the grey that its button is filled with.
  action: readable(action, [mix(bg, '#808080', 0.18)], fg),
});
