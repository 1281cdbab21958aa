import type { GestureResponderEvent } from 'react-native';
import { useTapOffset } from '../field/useTapOffset';
import { editedOffset } from './shownText';

/** Where a tap on a text that is read puts the caret in the same text once it is edited. */
export function useTapCaret(raw: string) {
  const { onTextLayout, offsetOf } = useTapOffset();
  const caretAt = (tap: GestureResponderEvent) => {
    const shown = offsetOf(tap);
    return shown === undefined ? undefined : editedOffset(raw, shown);
  };
  return { onTextLayout, caretAt };
}
