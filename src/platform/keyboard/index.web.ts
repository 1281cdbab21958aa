import type { DismissKeyboard, HasTextFocus, OnKeyboard } from './types';

const writes = (target: unknown): boolean =>
  target instanceof HTMLInputElement ||
  target instanceof HTMLTextAreaElement ||
  (target instanceof HTMLElement && target.isContentEditable);

export const hasTextFocus: HasTextFocus = () => writes(document.activeElement);

// The browser tells nothing of a soft keyboard but the room it leaves; the focus tells the rest. When
// the window itself loses the focus, the field keeps it, and writing goes on at the return.
export const onKeyboard: OnKeyboard = (listener) => {
  const covered = () =>
    Math.max(0, window.innerHeight - (window.visualViewport?.height ?? Infinity));
  const entered = (event: FocusEvent) => writes(event.target) && listener({ height: covered() });
  const left = (event: FocusEvent) => {
    if (writes(event.target) && !writes(event.relatedTarget) && document.hasFocus()) {
      listener({ height: 0 });
    }
  };
  const resized = () => hasTextFocus() && listener({ height: covered() });
  document.addEventListener('focusin', entered);
  document.addEventListener('focusout', left);
  window.visualViewport?.addEventListener('resize', resized);
  return () => {
    document.removeEventListener('focusin', entered);
    document.removeEventListener('focusout', left);
    window.visualViewport?.removeEventListener('resize', resized);
  };
};

export const dismissKeyboard: DismissKeyboard = () => {
  if (writes(document.activeElement)) (document.activeElement as HTMLElement).blur();
};
