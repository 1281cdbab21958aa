import { mix } from '../colour';
import { readable } from '../palette';
import type { ToastSkin } from './toastSkins';

type Worn = Pick<ToastSkin, 'bg' | 'fg' | 'captionColor' | 'action'>;

/** The colours of a toast's small text: those of its skin, or the nearest that are readable. */
export const toastWords = ({ bg, fg, captionColor, action }: Worn) => ({
  caption: readable(captionColor, [bg], fg),
  // The button has a translucent grey background.
  action: readable(action, [mix(bg, '#808080', 0.18)], fg),
});
