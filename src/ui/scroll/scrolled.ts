import { createStore } from 'zustand';
import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';

/** A list has come to rest when it hasn't moved for so long, and so have the eyes that follow it. */
const SETTLED_MS: Millis = 400;

/** Whether somebody scrolls. Nobody looks at what plays by itself then, and the list needs the time. */
export const scrolling = createStore(() => ({ scrolls: false }));

let last: Millis = Number.NEGATIVE_INFINITY;

/** Call it whenever a list moves. */
export function noteScroll(): void {
  last = now();
  if (scrolling.getState().scrolls) return;
  scrolling.setState({ scrolls: true });
  after(SETTLED_MS, settle);
}

/** One timer for a whole scroll, not a new one for each of its many moves. */
function settle(): void {
  const left = last + SETTLED_MS - now();
  if (left > 0) after(left, settle);
  else scrolling.setState({ scrolls: false });
}
