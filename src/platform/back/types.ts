/**
 * Calls `close` for the phone's back gesture and the Escape key, until the returned function is called. For
 * something that lies over a screen but isn't a route.
 */
export type OnBack = (close: () => void) => () => void;

/** Leaves the application, as going back from its first screen does. */
export type LeaveApplication = () => void;
