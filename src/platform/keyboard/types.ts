import type { ViewProps } from 'react-native';

/** `height` is the part of the screen that the soft keyboard covers; 0 when it is closed. */
export type KeyboardChange = { height: number };
export type OnKeyboard = (listener: (change: KeyboardChange) => void) => () => void;

/** The height of the whole window, including the part under the keyboard. */
export type WindowHeight = () => number;

/** Closes the keyboard, and takes the focus from the text field. */
export type DismissKeyboard = () => void;

/** True while any text field has the focus. */
export type HasTextFocus = () => boolean;

/**
 * Props for a view in which a tap on an empty place takes the focus from a text field, also with a real
 * keyboard.
 */
export type LeavesByTap = Pick<ViewProps, 'onStartShouldSetResponder' | 'onResponderRelease'>;
