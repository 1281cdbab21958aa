export type AppState = 'active' | 'inactive' | 'background';

/** Calls the listener at every change of the application's state, until the returned function is called. */
export type OnAppState = (listener: (state: AppState) => void) => () => void;

/** The state right now. */
export type CurrentAppState = () => AppState;

/** Calls the listener when the application is closed or reloaded, before the last save. */
export type OnClosing = (listener: () => void) => () => void;

/**
 * Calls the listener when the application goes into the background, before any listener of `onAppState`. So its
 * changes are still saved before the system may end the application. It may be called several times.
 */
export type OnBeforeBackground = (listener: () => void) => () => void;
