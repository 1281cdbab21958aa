import type {
  AuthRedirect,
  LaunchLink,
  LeaveSignInLink,
  OnLink,
  OpenAppSettings,
  OpenLink,
  PageLink,
} from './types';

// Pages open beside the application, which would lose its place otherwise; a mail or phone address
// is handed to the system without a tab of its own.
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

/** What a tab can show. Browsers have no maps of their own, so a place is looked up on a page. */
function pageFor(url: string): string | undefined {
  if (/^https?:/i.test(url)) return url;
  // Behind a point its name stands in brackets, which the page wouldn't understand.
  const place = /^geo:.*[?&]q=(-?[\d.]+,-?[\d.]+(?=\()|[^&]+)/i.exec(url)?.[1];
  return place && `https://www.google.com/maps/search/?api=1&query=${place}`;
}

const LONGEST_START_MS = 1500;

/** The one sign of another application, or of the question whether to open it. */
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

// The address of a page is the same link, but for where the application is served from. It is followed
// once: not when the page is loaded anew, or gone back to.
export const launchLink: LaunchLink = async () => {
  const [start] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (start?.type === 'reload' || start?.type === 'back_forward') return null;
  return `vellumary://${window.location.pathname}${window.location.search}`;
};

// Every link to a page loads the application anew.
export const onLink: OnLink = () => () => {};

export const pageLink: PageLink = (pageId) => new URL(`/page/${pageId}`, location.href).href;

export const openAppSettings: OpenAppSettings = null;

// A browser opens no application.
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
