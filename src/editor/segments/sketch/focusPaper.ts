import type { FocusPaper } from './focusPaperType';

/** A phone gives the focus only to text fields. */
export const focusPaper: FocusPaper = () => {};
