import { flushSync } from 'react-dom';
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
  [data-paper] button:not(:has([dir])), [data-paper] [data-empty] { visibility: hidden; }
`;

/**
 * A browser prints what it shows: the places beside the notes, and nothing of what one would have to
 * scroll to. While it does, the screen in front lies there as a whole and by itself.
 */
export function printScreen(): void {
  const paper = document.createElement('div');
  paper.dataset.paper = '';
  window.addEventListener('beforeprint', () => {
    const screen = screenInFront();
    if (!screen || useUI.getState().appLocked) return;
    flushSync(() => tellOf('printed', true));
    const style = document.createElement('style');
    style.textContent = STYLE;
    paper.replaceChildren(style, screen.cloneNode(true));
    document.body.append(paper);
  });
  window.addEventListener('afterprint', () => {
    paper.remove();
    tellOf('printed', false);
  });
}
