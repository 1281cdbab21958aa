import type { LeaveApplication, OnBack } from './types';

export const onBack: OnBack = (close) => {
  const listening = new AbortController();
  const pressed = (event: KeyboardEvent) => {
    // A dialog lies above, and closes first.
    const isTaken = event.target instanceof Element && event.target.closest('dialog');
    if (event.key !== 'Escape' || isTaken) return;
    // Nothing below takes it for itself as well.
    event.preventDefault();
    event.stopPropagation();
    close();
  };
  window.addEventListener('keydown', pressed, { capture: true, signal: listening.signal });
  return () => listening.abort();
};

// Only whoever uses the browser closes its windows.
export const leaveApplication: LeaveApplication = () => {};
