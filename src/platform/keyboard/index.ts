import { Dimensions, Keyboard, TextInput } from 'react-native';
import { KeyboardEvents } from 'react-native-keyboard-controller';
import type { DismissKeyboard, HasTextFocus, LeavesByTap, OnKeyboard, WindowHeight } from './types';

export const onKeyboard: OnKeyboard = (listener) => {
  const shown = KeyboardEvents.addListener('keyboardDidShow', ({ height }) => listener({ height }));
  const hidden = KeyboardEvents.addListener('keyboardDidHide', () => listener({ height: 0 }));
  return () => {
    shown.remove();
    hidden.remove();
  };
};

export const windowHeight: WindowHeight = () => Dimensions.get('window').height;

export const dismissKeyboard: DismissKeyboard = () => Keyboard.dismiss();

export const hasTextFocus: HasTextFocus = () => TextInput.State.currentlyFocusedInput() !== null;

// React Native's scroll views do this by themselves, but only while the soft keyboard is visible.
export const leavesByTap: LeavesByTap = {
  onStartShouldSetResponder: hasTextFocus,
  onResponderRelease: dismissKeyboard,
};
