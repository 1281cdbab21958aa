import type { LeaveApplication, OnBack } from './types';

/** What lies over the screen, the topmost last. */
let closers: readonly (() => void)[] = [];

export const onBack: OnBack = (close) => {
  // Two that close in the same way are still two.
  const closer = () => close();
  closers = [...closers, closer];
  window.addEventListener('keydown', closeByKey, { capture: true });
  // Not every browser tells of it before it goes.
  window.navigation?.addEventListener('navigate', closeByGoingBack);
  return () => {
    closers = closers.filter((other) => other !== closer);
  };
};

function closeByKey(event: KeyboardEvent): void {
  const close = closers.at(-1);
  // A dialog lies above, and closes first.
  const isTaken = event.target instanceof Element && event.target.closest('dialog');
  if (!close || event.key !== 'Escape' || isTaken) return;
  // Nothing below takes it for itself as well.
  event.preventDefault();
  event.stopPropagation();
  close();
}

/** Else the browser would show the screen before, with this still lying over it. */
function closeByGoingBack(event: NavigateEvent): void {
  const close = closers.at(-1);
  const here = window.navigation.currentEntry?.index ?? 0;
  const isBack = event.navigationType === 'traverse' && event.destination.index < here;
  if (!close || !isBack || !event.userInitiated || !event.cancelable) return;
  event.preventDefault();
  close();
}

// Only whoever uses the browser closes its windows.
export const leaveApplication: LeaveApplication = () => {};
