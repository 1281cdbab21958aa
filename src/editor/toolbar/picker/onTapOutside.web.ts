/** Includes dialogs, such as the one that asks where a photo comes from. */
const WRITING = '[data-writing], dialog';

/** A click on anything that doesn't belong to writing leaves the note, also when no field has the focus. */
export function onTapOutside(close: () => void): () => void {
  const listening = new AbortController();
  const clicked = ({ target }: MouseEvent) => {
    if (target instanceof Element && !target.closest(WRITING)) close();
  };
  document.addEventListener('click', clicked, { capture: true, signal: listening.signal });
  return () => listening.abort();
}
