import type { IgnoreClick } from './types';

/** Events after which the current press can't cause a click any more. */
const ENDS = ['pointerdown', 'pointercancel', 'keydown'];

export const ignoreClick: IgnoreClick = () => {
  const over = new AbortController();
  const once = { capture: true, once: true, signal: over.signal };
  // On the body, so that listeners of the document still get the click, such as those that end writing.
  document.body.addEventListener('click', (event) => event.stopPropagation(), once);
  for (const type of ENDS) window.addEventListener(type, () => over.abort(), once);
};
