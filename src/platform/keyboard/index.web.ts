import type { DismissKeyboard, HasTextFocus, LeavesByTap, OnKeyboard, WindowHeight } from './types';

const writes = (target: unknown): boolean =>
  target instanceof HTMLInputElement ||
  target instanceof HTMLTextAreaElement ||
  (target instanceof HTMLElement && target.isContentEditable);

/**
 * Whether an element belongs to writing. That includes the buttons of the writing bar, which the user may
 * reach with the Tab key, and dialogs, which return the focus.
 */
const belongs = (target: unknown): target is HTMLElement =>
  writes(target) ||
  (target instanceof HTMLElement && target.closest('[data-writing], dialog') !== null);

export const hasTextFocus: HasTextFocus = () => belongs(document.activeElement);

// The browser has no event for the soft keyboard. So the focus tells whether it is open, and the visible part
// of the window how high it is. When the window itself loses the focus, the field keeps it, and the user can
// write on later.
export const onKeyboard: OnKeyboard = (listener) => {
  const covered = () => Math.max(0, windowHeight() - (window.visualViewport?.height ?? Infinity));
  const entered = (event: FocusEvent) => writes(event.target) && listener({ height: covered() });
  const left = (event: FocusEvent) => {
    if (belongs(event.target) && !belongs(event.relatedTarget) && document.hasFocus()) {
      listener({ height: 0 });
    }
  };
  const resized = () => hasTextFocus() && listener({ height: covered() });
  // Ignore an Escape that an input method or an open menu handles.
  const pressed = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.isComposing && !event.defaultPrevented) dismissKeyboard();
  };
  document.addEventListener('focusin', entered);
  document.addEventListener('focusout', left);
  document.addEventListener('keydown', pressed);
  window.visualViewport?.addEventListener('resize', resized);
  return () => {
    document.removeEventListener('focusin', entered);
    document.removeEventListener('focusout', left);
    document.removeEventListener('keydown', pressed);
    window.visualViewport?.removeEventListener('resize', resized);
  };
};

// React Native's own value excludes the keyboard.
export const windowHeight: WindowHeight = () => window.innerHeight;

export const dismissKeyboard: DismissKeyboard = () => {
  if (belongs(document.activeElement)) document.activeElement.blur();
};

// Browsers do this by themselves.
export const leavesByTap: LeavesByTap = {};
