import type { LeaveApplication, OnBack } from './types';

/** The functions that close what lies over the screen. The topmost is last. */
let closers: readonly (() => void)[] = [];

export const onBack: OnBack = (close) => {
  // A new function each time, as the same `close` may be registered twice.
  const closer = () => close();
  closers = [...closers, closer];
  window.addEventListener('keydown', closeByKey, { capture: true });
  // Not every browser has this event.
  window.navigation?.addEventListener('navigate', closeByGoingBack);
  return () => {
    closers = closers.filter((other) => other !== closer);
  };
};

function closeByKey(event: KeyboardEvent): void {
  const close = closers.at(-1);
  // An open dialog is above all of these and handles Escape itself.
  const isTaken = event.target instanceof Element && event.target.closest('dialog');
  if (!close || event.key !== 'Escape' || isTaken) return;
  // Don't let anything below handle the key, too.
  event.preventDefault();
  event.stopPropagation();
  close();
}

/** Cancels going back. Otherwise the browser would show the previous screen below what is still open. */
function closeByGoingBack(event: NavigateEvent): void {
  const close = closers.at(-1);
  const here = window.navigation.currentEntry?.index ?? 0;
  const isBack = event.navigationType === 'traverse' && event.destination.index < here;
  if (!close || !isBack || !event.userInitiated || !event.cancelable) return;
  event.preventDefault();
  close();
}

// A page can't close a window that the user opened.
export const leaveApplication: LeaveApplication = () => {};
