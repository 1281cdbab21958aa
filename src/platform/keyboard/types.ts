import type { ViewProps } from 'react-native';

/** What the soft keyboard does. `height` is what it covers of the screen, 0 once it is gone. */
export type KeyboardChange = { height: number };
export type OnKeyboard = (listener: (change: KeyboardChange) => void) => () => void;

/** How high the whole window is, with what the keyboard covers of it. */
export type WindowHeight = () => number;

/** Puts the keyboard down, and with it the focus of the field that has it. */
export type DismissKeyboard = () => void;

/** True while any text field has the focus. */
export type HasTextFocus = () => boolean;

/** For a view in which a tap on nothing leaves the field that is written in, whatever keyboard is used. */
export type LeavesByTap = Pick<ViewProps, 'onStartShouldSetResponder' | 'onResponderRelease'>;
