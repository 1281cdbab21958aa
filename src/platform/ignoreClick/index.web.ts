import type { IgnoreClick } from './types';

/** What a browser tells when no click will follow any more. */
const ENDS = ['pointerdown', 'pointercancel', 'keydown'];

export const ignoreClick: IgnoreClick = () => {
  const over = new AbortController();
  const once = { capture: true, once: true, signal: over.signal };
  // On the body: listeners of the document still hear the click, such as those that end writing.
  document.body.addEventListener('click', (event) => event.stopPropagation(), once);
  for (const type of ENDS) window.addEventListener(type, () => over.abort(), once);
};
