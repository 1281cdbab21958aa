import { flushSync } from 'react-dom';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { tellOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { screenInFront } from '../keyboard/screenInFront';

/**
 * The words of a dark screen are too light for paper, and what once came in with a movement would begin it
 * again, unseen. A button without words and an empty field are there for who is at the screen.
 */
const STYLE = `
  html, body { height: auto; overflow: visible; }
  body > :not([data-paper]) { display: none !important; }
  [data-paper] * { animation: none !important; }
  [data-paper] main { display: block; position: static !important; contain: none !important; overflow: visible; }
  [data-paper] [dir], [data-paper] [dir] * { color: #000 !important; }
  [data-paper] button:not(:has([dir], img)), [data-paper] [data-empty] { visibility: hidden; }
`;

const MOST_PATIENCE: Millis = 5000;

/** Renders what would only be there after scrolling. Photos take a moment more. */
async function showAll(): Promise<void> {
  flushSync(() => tellOf('printed', true));
  const photos = [...(screenInFront()?.querySelectorAll('img') ?? [])];
  const shown = Promise.allSettled(photos.map((photo) => photo.decode()));
  await Promise.race([shown, new Promise<void>((resolve) => after(MOST_PATIENCE, resolve))]);
}

/**
 * A browser prints what it shows: the places beside the notes, and nothing of what one would have to
 * scroll to. While it does, the screen in front lies there as a whole and by itself.
 */
export function printScreen(): void {
  const paper = document.createElement('div');
  paper.dataset.paper = '';
  // The browser's own menu leaves no time to wait for photos that were never on the screen. The keys do.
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
