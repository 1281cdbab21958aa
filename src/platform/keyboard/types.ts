/**
 * What the soft keyboard does. `height` is what it covers of the screen, 0 once it is gone. Where a
 * real keyboard is used, writing ends when the focus has left every text field, and that is told as
 * a keyboard going away.
 */
export type KeyboardChange = { height: number };
export type OnKeyboard = (listener: (change: KeyboardChange) => void) => () => void;

/** Puts the keyboard down, and with it the focus of the field that has it. */
export type DismissKeyboard = () => void;

/** True while any text field has the focus. */
export type HasTextFocus = () => boolean;
