import { isAskedFor } from './isAskedFor';
import type { Keys, Shortcut } from './types';

/** While one of these is open, shortcuts don't work. */
const MODAL = 'dialog, [role="menu"]';

const isMac = /^(Mac|iP)/.test(navigator.platform);

/** Whether it runs in a browser's tab, not installed in a window of its own. */
const isTab = () => matchMedia('(display-mode: browser)').matches;

const named = (...names: readonly (string | false)[]) => names.filter(Boolean).join(' + ');
const COMMAND = isMac ? '⌘' : 'Ctrl';
const ALT = isMac ? 'Option' : 'Alt';

let registered: readonly Shortcut[] = [];

const PRESSES_BUTTONS = ['Tab', 'Enter', ' '];

function holdBack(event: KeyboardEvent): void {
  const { key, ctrlKey, metaKey, altKey } = event;
  const isCommand = ctrlKey || metaKey || altKey;
  if (!isCommand && PRESSES_BUTTONS.includes(key)) return;
  event.stopImmediatePropagation();
  // The browser's own Undo and Redo would change the last text field, even if it is covered.
  if (isCommand && /^[yz]$/i.test(key)) event.preventDefault();
}

export const keys: Keys = {
  available: true,

  register: (shortcuts) => {
    registered = shortcuts;
  },

  keyNames: ({ input, modifiers }) =>
    named(COMMAND, isTab() && ALT, modifiers.includes('shift') && 'Shift', input.toUpperCase()),

  whileWriting: [
    { title: 'Bold', names: named(COMMAND, 'B') },
    { title: 'Italic', names: named(COMMAND, 'I') },
    { title: 'Undo', names: named(COMMAND, 'Z') },
    { title: 'Redo', names: named(COMMAND, 'Shift', 'Z') },
    { title: 'Move a row up or down', names: `${named(ALT, '↑')} or ↓` },
    { title: 'To the writing bar', names: named(ALT, 'F10') },
    { title: 'Finish', names: 'Esc' },
  ],

  released: () =>
    new Promise((resolve) => {
      const options = { once: true, capture: true };
      // If the user switches to another window, there is no `keyup` here.
      for (const type of ['keyup', 'blur']) window.addEventListener(type, () => resolve(), options);
    }),

  hold: () => {
    // What was selected before could still be copied, by key or from the browser's menu.
    document.getSelection()?.removeAllRanges();
    // Capturing on the window comes before every other listener of the page.
    window.addEventListener('keydown', holdBack, { capture: true });
    return () => window.removeEventListener('keydown', holdBack, { capture: true });
  },

  onKey: (handler) => {
    const pressed = (event: KeyboardEvent) => {
      const { target, defaultPrevented, repeat } = event;
      const inside = (places: string) => target instanceof Element && !!target.closest(places);
      if (defaultPrevented || inside(MODAL)) return;
      const where = {
        isMac,
        isTab: isTab(),
        isField: inside('input, textarea, [contenteditable]'),
      };
      const asked = registered.find((shortcut) => isAskedFor(shortcut, event, where));
      if (!asked) return;
      event.preventDefault();
      if (!repeat) handler(asked.id);
    };
    // Capture: text inputs stop keydown from bubbling.
    document.addEventListener('keydown', pressed, { capture: true });
    return {
      remove: () => document.removeEventListener('keydown', pressed, { capture: true }),
    };
  },
};
