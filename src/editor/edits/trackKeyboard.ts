import { hasTextFocus, onKeyboard } from '@/platform/keyboard';
import { useUI } from '@/state/useUI';
import { finishEdit } from './editSession';

/** The keyboard also goes for a moment while the focus moves from one field to the next. */
const SETTLE_MS = 300;

/** Stores the height of the on-screen keyboard, and ends editing once the keyboard is gone. */
export function trackKeyboard(): () => void {
  let check: ReturnType<typeof setTimeout>;
  const checkSoon = () => {
    clearTimeout(check);
    check = setTimeout(endForgottenEdit, SETTLE_MS);
  };
  const stopKeyboard = onKeyboard(({ height }) => {
    clearTimeout(check);
    useUI.getState().setKeyboardHeight(height);
    if (height === 0) checkSoon();
  });
  // A real keyboard never goes away; with it, writing ends when no field has the focus any more.
  const stopFocus = useUI.subscribe((ui, before) => {
    if (before.focusedKey !== null && ui.focusedKey === null) checkSoon();
  });
  return () => {
    clearTimeout(check);
    stopKeyboard();
    stopFocus();
    // Android may destroy the screen, with the field, and keep the application running.
    if (useUI.getState().editing) finishEdit();
  };
}

function endForgottenEdit(): void {
  const { editing, picker, focusedKey } = useUI.getState();
  // A sketch is edited without any keyboard.
  if (!editing || picker || focusedKey?.startsWith('sketch:') || hasTextFocus()) return;
  finishEdit();
}
