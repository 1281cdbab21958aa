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

let waiting: readonly string[] = [];
let forget: ReturnType<typeof setTimeout>;

/** By then it has been read. Whoever goes through the screen later shall not find old news at its end. */
const READ_MS = 10_000;

/** Of several texts that come at once, each is a sentence of its own. */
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
