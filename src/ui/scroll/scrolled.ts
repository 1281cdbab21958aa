import { createStore } from 'zustand';
import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';

/** Scrolling counts as over when the list hasn't moved for this long. */
const SETTLED_MS: Millis = 400;

/** Whether the user is scrolling. Endless animations pause meanwhile, as the list needs the processor's time. */
export const scrolling = createStore(() => ({ scrolls: false }));

let last: Millis = Number.NEGATIVE_INFINITY;

/** Call it whenever a list moves. */
export function noteScroll(): void {
  last = now();
  if (scrolling.getState().scrolls) return;
  scrolling.setState({ scrolls: true });
  after(SETTLED_MS, settle);
}

/** Reuses one timer for the whole scroll, as a new one for each of its many events would be slow. */
function settle(): void {
  const left = last + SETTLED_MS - now();
  if (left > 0) after(left, settle);
  else scrolling.setState({ scrolls: false });
}
