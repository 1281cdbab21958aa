import { addEventListener, getInitialURL, openSettings, openURL } from 'expo-linking';
import { arrivals } from '../arrivals';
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

export const openLink: OpenLink = async (url) => {
  await openURL(url);
};

export const launchLink: LaunchLink = async () => {
  const link = await getInitialURL();
  // After an error all views mount again, and would follow the link a second time.
  arrivals?.forgetLink();
  return link;
};

export const onLink: OnLink = (listener) => {
  const subscription = addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
};

export const pageLink: PageLink = (pageId) => `vellumary://page/${pageId}`;

export const INVITES_LINK: InvitesLink = null;

export const openAppSettings: OpenAppSettings = openSettings;

export const AUTH_REDIRECT: AuthRedirect = 'com.vellumary.app://auth-callback';

// A phone has one window, and the router follows the link.
export const leaveSignInLink: LeaveSignInLink = () => {};
export const onSignInLink: OnLink = () => () => {};
