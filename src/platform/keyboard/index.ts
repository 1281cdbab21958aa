import { Keyboard, TextInput } from 'react-native';
import { KeyboardEvents } from 'react-native-keyboard-controller';
import type { DismissKeyboard, HasTextFocus, OnKeyboard } from './types';

export const onKeyboard: OnKeyboard = (listener) => {
  const shown = KeyboardEvents.addListener('keyboardDidShow', ({ height }) => listener({ height }));
  const hidden = KeyboardEvents.addListener('keyboardDidHide', () => listener({ height: 0 }));
  return () => {
    shown.remove();
    hidden.remove();
  };
};

export const dismissKeyboard: DismissKeyboard = () => Keyboard.dismiss();

export const hasTextFocus: HasTextFocus = () => TextInput.State.currentlyFocusedInput() !== null;
