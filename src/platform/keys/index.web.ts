import { isAskedFor } from './isAskedFor';
import type { Keys, Shortcut } from './types';

/** What is open there is answered first. */
const TAKES_ALL = 'dialog, [role="menu"]';

const isMac = /^(Mac|iP)/.test(navigator.platform);

let registered: readonly Shortcut[] = [];

export const keys: Keys = {
  available: true,

  register: (shortcuts) => {
    registered = shortcuts;
  },

  onKey: (handler) => {
    const pressed = (event: KeyboardEvent) => {
      const { target, defaultPrevented, repeat } = event;
      const inside = (places: string) => target instanceof Element && !!target.closest(places);
      if (defaultPrevented || inside(TAKES_ALL)) return;
      const where = {
        isMac,
        isTab: matchMedia('(display-mode: browser)').matches,
        isField: inside('input, textarea, [contenteditable]'),
      };
      const asked = registered.find((shortcut) => isAskedFor(shortcut, event, where));
      if (!asked) return;
      event.preventDefault();
      if (!repeat) handler(asked.id);
    };
    // An input lets no key out.
    document.addEventListener('keydown', pressed, { capture: true });
    return {
      remove: () => document.removeEventListener('keydown', pressed, { capture: true }),
    };
  },
};
