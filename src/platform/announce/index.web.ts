import type { Announce } from './types';

const UNSEEN = 'position: fixed; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';

let region: HTMLElement | null = null;

// Readers follow only a region that was there before its words.
function makeRegion(): HTMLElement {
  const made = document.createElement('div');
  made.setAttribute('role', 'status');
  made.style.cssText = UNSEEN;
  document.body.append(made);
  return made;
}

export const announce: Announce = (text) => {
  region ??= makeRegion();
  const words = document.createElement('p');
  words.textContent = text;
  setTimeout(() => region?.replaceChildren(words), 100);
};
