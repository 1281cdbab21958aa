export type AppState = 'active' | 'inactive' | 'background';

/** Tells every change of the application's state, until the returned function is called. */
export type OnAppState = (listener: (state: AppState) => void) => () => void;

/** The state right now. */
export type CurrentAppState = () => AppState;

/** Tells that the application is closed or reloaded, while what is still to be saved can be told. */
export type OnClosing = (listener: () => void) => () => void;

/**
 * Tells that the application goes into the background, where the system may end it, before anybody else
 * hears of that. It may tell so several times.
 */
export type OnPutAside = (listener: () => void) => () => void;
