import type { LeaveApplication, OnBack } from './types';

export const onBack: OnBack = (close) => {
  const listening = new AbortController();
  const pressed = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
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
