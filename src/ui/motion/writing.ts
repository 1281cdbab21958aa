import { createStore } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';

/** Waits until the caret and the first letters have appeared. */
const BEGUN_MS: Millis = 500;

/**
 * Whether the user has begun to write. The browser walks all its layers for each letter. So views that have a
 * layer only because they move now and then give it up meanwhile.
 */
export const writing = createStore(() => ({ writes: false }));

let forget = () => {};

useUI.subscribe(({ editing }, { editing: before }) => {
  if ((editing === null) === (before === null)) return;
  forget();
  if (editing) forget = after(BEGUN_MS, () => writing.setState({ writes: true }));
  else writing.setState({ writes: false });
});
