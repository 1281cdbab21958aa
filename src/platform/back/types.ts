/**
 * Catches the phone's way back, and the Escape key, until the returned function is called: for
 * something that lies over the screen without being a screen.
 */
export type OnBack = (close: () => void) => () => void;

/** Does what the way back does where nothing is left to go back to. */
export type LeaveApplication = () => void;
