import { flushSync } from 'react-dom';
import type { Millis } from '@/model/records';
import { pause } from '@/platform/clock';
import { tellOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { screenInFront } from '../keyboard/screenInFront';

/**
 * Text is black on white, as the colours of a dark theme are only for screens. The space to scroll into
 * below the last note would take up an empty sheet. Animations are off, because the copied elements
 * would start theirs again, invisible at first. Buttons without text and empty fields are hidden.
 */
const STYLE = `
  html, body { height: auto; overflow: visible; background: #fff !important; }
  body > :not([data-paper]) { display: none !important; }
  [data-paper] [data-not-printed] { display: none !important; }
  [data-paper] * { animation: none !important; background-color: transparent !important; }
  [data-paper] main > * > * { padding-bottom: 0 !important; }
  [data-paper] main { display: block; position: static !important; contain: none !important; overflow: visible; }
  [data-paper] [dir], [data-paper] [dir] * { color: #000 !important; }
  [data-paper] button:not(:has([dir], img)), [data-paper] [data-empty] { visibility: hidden; }
`;

/** The longest time to wait for photos. */
const PHOTOS_MS: Millis = 5000;

/** Renders the parts of the screen that are otherwise rendered while scrolling, and waits for their photos. */
async function showAll(): Promise<void> {
  flushSync(() => tellOf('printed', true));
  const photos = [...(screenInFront()?.querySelectorAll('img') ?? [])];
  const shown = Promise.allSettled(photos.map((photo) => photo.decode()));
  await Promise.race([shown, pause(PHOTOS_MS)]);
}

/**
 * Lets the browser print the whole screen in front, and nothing else. By itself it would print the tab bar or sidebar,
 * too, and only what is visible without scrolling. So while it prints, the page contains a copy of the screen.
 */
export function printScreen(): void {
  const paper = document.createElement('div');
  paper.dataset.paper = '';
  // After the keyboard shortcut there is time to wait for photos. After the browser's own menu there isn't.
  window.addEventListener('keydown', async (event) => {
    const { key, ctrlKey, metaKey, altKey, shiftKey } = event;
    if (!/^p$/i.test(key) || !(ctrlKey || metaKey) || altKey || shiftKey) return;
    event.preventDefault();
    await showAll();
    window.print();
  });
  window.addEventListener('beforeprint', () => {
    const screen = screenInFront();
    if (!screen || useUI.getState().appLocked) return;
    flushSync(() => tellOf('printed', true));
    const style = document.createElement('style');
    style.textContent = STYLE;
    paper.replaceChildren(style, screen.cloneNode(true));
    for (const photo of paper.querySelectorAll('img')) photo.decoding = 'sync';
    document.body.append(paper);
  });
  window.addEventListener('afterprint', () => {
    paper.remove();
    tellOf('printed', false);
  });
}
