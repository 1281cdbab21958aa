import type { DismissKeyboard, HasTextFocus, LeavesByTap, OnKeyboard, WindowHeight } from './types';

const writes = (target: unknown): boolean =>
  target instanceof HTMLInputElement ||
  target instanceof HTMLTextAreaElement ||
  (target instanceof HTMLElement && target.isContentEditable);

/**
 * Buttons that help with writing are reached with the Tab key without leaving it. What is asked meanwhile
 * gives the focus back.
 */
const belongs = (target: unknown): target is HTMLElement =>
  writes(target) ||
  (target instanceof HTMLElement && target.closest('[data-writing], dialog') !== null);

export const hasTextFocus: HasTextFocus = () => belongs(document.activeElement);

// The browser tells nothing of a soft keyboard but the room it leaves; the focus tells the rest. When
// the window itself loses the focus, the field keeps it, and writing goes on at the return.
export const onKeyboard: OnKeyboard = (listener) => {
  const covered = () => Math.max(0, windowHeight() - (window.visualViewport?.height ?? Infinity));
  const entered = (event: FocusEvent) => writes(event.target) && listener({ height: covered() });
  const left = (event: FocusEvent) => {
    if (belongs(event.target) && !belongs(event.relatedTarget) && document.hasFocus()) {
      listener({ height: 0 });
    }
  };
  const resized = () => hasTextFocus() && listener({ height: covered() });
  // What an input method or an open menu makes of the key comes first.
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

// React Native's own measure ends where the keyboard begins.
export const windowHeight: WindowHeight = () => window.innerHeight;

export const dismissKeyboard: DismissKeyboard = () => {
  if (belongs(document.activeElement)) document.activeElement.blur();
};

// Browsers do this by themselves.
export const leavesByTap: LeavesByTap = {};
