import type {
  AuthRedirect,
  InvitesLink,
  LaunchLink,
  LeaveSignInLink,
  OnLink,
  OpenAppSettings,
  OpenLink,
  PageLink,
} from './types';

// Opens web pages in a new tab, so that the application stays open. Mail and phone addresses go to the
// system, without a new tab.
export const openLink: OpenLink = async (url) => {
  const page = pageFor(url);
  if (page) {
    window.open(page, '_blank', 'noopener');
    return;
  }
  const isTaken = losesFocus();
  window.open(url, '_self');
  if (!(await isTaken)) throw new Error('Nothing on this computer opens this link.');
};

/** The web page for an address, if it has one. Places open on a map's web page, as browsers have no maps. */
function pageFor(url: string): string | undefined {
  if (/^https?:/i.test(url)) return url;
  // Coordinates may be followed by a name in brackets. Leave it out: the page wouldn't understand it.
  const place = /^geo:.*[?&]q=(-?[\d.]+,-?[\d.]+(?=\()|[^&]+)/i.exec(url)?.[1];
  return place && `https://www.google.com/maps/search/?api=1&query=${place}`;
}

const LONGEST_START_MS = 1500;

/**
 * Whether the window loses the focus: the only sign that another application opens, or a question whether it
 * may.
 */
const losesFocus = () =>
  new Promise<boolean>((resolve) => {
    const timer = setTimeout(() => settle(false), LONGEST_START_MS);
    const leave = () => settle(true);
    const settle = (left: boolean) => {
      clearTimeout(timer);
      window.removeEventListener('blur', leave);
      resolve(left);
    };
    window.addEventListener('blur', leave);
  });

// The page's own address as a link. It counts only for a new page, not after a reload or when going back.
export const launchLink: LaunchLink = async () => {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (start?.type === 'reload' || start?.type === 'back_forward') return null;
  return `vellumary://${window.location.pathname}${window.location.search}`;
};

// Never called in the browser, where every link loads the application anew.
export const onLink: OnLink = () => () => {};

export const pageLink: PageLink = (pageId) => new URL(`/page/${pageId}`, location.href).href;

export const INVITES_LINK: InvitesLink = new URL('/invites', location.href).href;

export const openAppSettings: OpenAppSettings = null;

// A page on this site, as the browser can't open the application by its own scheme.
export const AUTH_REDIRECT: AuthRedirect = new URL('/auth-callback', location.href).href;

const WINDOWS = 'sign-in links';

export const leaveSignInLink: LeaveSignInLink = () => {
  if (!location.href.startsWith(AUTH_REDIRECT)) return;
  new BroadcastChannel(WINDOWS).postMessage(location.href);
  history.replaceState(history.state, '', '/');
};

export const onSignInLink: OnLink = (listener) => {
  const windows = new BroadcastChannel(WINDOWS);
  windows.onmessage = ({ data }) => listener(String(data));
  return () => windows.close();
};
