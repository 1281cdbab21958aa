/** A phone takes a tab that was left off its screen by itself. */
export { Fragment as RestingTab } from 'react';
