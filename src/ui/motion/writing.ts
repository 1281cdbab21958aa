import { createStore } from 'zustand';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';

/** The caret and the first letters come first. */
const BEGUN_MS: Millis = 500;

/**
 * Whether somebody has begun to write. A browser goes through all its layers for each letter, so whatever has
 * one of its own because it moves now and then gives it up meanwhile.
 */
export const writing = createStore(() => ({ writes: false }));

let forget = () => {};

useUI.subscribe(({ editing }, { editing: before }) => {
  if ((editing === null) === (before === null)) return;
  forget();
  if (editing) forget = after(BEGUN_MS, () => writing.setState({ writes: true }));
  else writing.setState({ writes: false });
});
