/** Opens an address with whatever the system has for it; fails when nothing can. */
export type OpenLink = (url: string) => Promise<void>;

/** The link that started the application, if one did. */
export type LaunchLink = () => Promise<string | null>;

/** Tells every link that reaches the running application, until the returned function is called. */
export type OnLink = (listener: (url: string) => void) => () => void;

/** The address under which this application opens a page. */
export type PageLink = (pageId: string) => string;

/** Shows what the system lets this application do. Null where nothing can open that: in a browser. */
export type OpenAppSettings = (() => Promise<void>) | null;

/**
 * A sign-in link can open another window of the application, which can't open the notes: it leaves the link to
 * the one that has them.
 */
export type LeaveSignInLink = () => void;

/** Where the link in a sign-in e-mail leads: back into this application. */
export type AuthRedirect = string;
