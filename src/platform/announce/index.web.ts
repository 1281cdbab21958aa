import type { Announce } from './types';

const UNSEEN = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';

let region: HTMLElement | null = null;

// Screen readers only announce changes in a region that existed before its text.
function makeRegion(): HTMLElement {
  const made = document.createElement('div');
  made.setAttribute('role', 'status');
  made.style.cssText = UNSEEN;
  document.body.append(made);
  return made;
}

let waiting: readonly string[] = [];
let forget: ReturnType<typeof setTimeout>;

/**
 * Afterwards the text is removed, so that users who explore the page later don't find old messages at its
 * end.
 */
const READ_MS = 10_000;

/** Makes each of several waiting texts a paragraph of its own. */
function say(): void {
  const sentences = waiting.map((text) => {
    const words = document.createElement('p');
    words.textContent = text;
    return words;
  });
  waiting = [];
  region?.replaceChildren(...sentences);
  clearTimeout(forget);
  forget = setTimeout(() => region?.replaceChildren(), READ_MS);
}

export const announce: Announce = (text) => {
  region ??= makeRegion();
  if (waiting.length === 0) setTimeout(say, 100);
  waiting = [...waiting, text];
};
