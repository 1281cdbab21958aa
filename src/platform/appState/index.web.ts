import type { CurrentAppState, OnAppState, OnBeforeBackground, OnClosing } from './types';

export const currentAppState: CurrentAppState = () =>
  document.visibilityState === 'hidden' ? 'background' : 'active';

// A page that is closed or reloaded doesn't always become hidden first, so `pagehide` counts, too.
export const onAppState: OnAppState = (listener) => {
  const tell = () => listener(currentAppState());
  const leave = () => listener('background');
  document.addEventListener('visibilitychange', tell);
  window.addEventListener('pagehide', leave);
  return () => {
    document.removeEventListener('visibilitychange', tell);
    window.removeEventListener('pagehide', leave);
  };
};

// `capture` calls these before the saver's listener.
export const onClosing: OnClosing = (listener) => {
  window.addEventListener('pagehide', listener, { capture: true });
  return () => window.removeEventListener('pagehide', listener, { capture: true });
};

export const onBeforeBackground: OnBeforeBackground = (listener) => {
  const tell = () => {
    if (currentAppState() === 'background') listener();
  };
  document.addEventListener('visibilitychange', tell, { capture: true });
  return () => document.removeEventListener('visibilitychange', tell, { capture: true });
};
