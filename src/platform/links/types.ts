/** Opens an address in the system's application for it. Fails if there is none. */
export type OpenLink = (url: string) => Promise<void>;

/** The link that started the application, if any. */
export type LaunchLink = () => Promise<string | null>;

/** Calls the listener for each link that opens while the application runs. Returns what stops it. */
export type OnLink = (listener: (url: string) => void) => () => void;

/** The address under which this application opens a page. */
export type PageLink = (pageId: string) => string;

/** Opens the application's permissions in the system's settings. Null in the browser. */
export type OpenAppSettings = (() => Promise<void>) | null;

/**
 * Passes a sign-in link to the window that has the notes open. A link in an e-mail can open a second window,
 * which can't open them.
 */
export type LeaveSignInLink = () => void;

/** Where invited people sign in. Null on phones, where a link to it would only work once they have the application. */
export type InvitesLink = string | null;

/** The address that opens the application from the link in a sign-in e-mail. */
export type AuthRedirect = string;
