import { dismissKeyboard } from '@/platform/keyboard';
import { useUI } from '@/state/useUI';
import { selectionAsync } from '@/ui/haptics';

/** The height of the picker when no keyboard has shown how tall it is. */
const DEFAULT_HEIGHT = 300;

/** Opens the block picker in the place of the keyboard, for the field that has it. */
export function openPicker(): void {
  const { focusedKey, keyboardHeight } = useUI.getState();
  open(focusedKey ?? '', keyboardHeight);
}

/** Like `openPicker`, for a field that is about to take the keyboard. */
export function openPickerFor(returnKey: string): void {
  const { keyboardHeight, lastKeyboardHeight } = useUI.getState();
  open(returnKey, keyboardHeight || lastKeyboardHeight);
}

function open(returnKey: string, height: number): void {
  const { editing, setPicker } = useUI.getState();
  if (!editing) return;
  void selectionAsync();
  // First the picker, then the keyboard: with it gone and no picker open, the edit would end.
  setPicker({ height: height || DEFAULT_HEIGHT, returnKey });
  dismissKeyboard();
}

/** Gives the keyboard back to the field the picker was opened for, with its caret where it was. */
export function closePicker(): void {
  const { picker, selection, requestFocus, setPicker } = useUI.getState();
  if (picker?.returnKey) requestFocus(picker.returnKey, selection, true);
  else setPicker(null);
}
