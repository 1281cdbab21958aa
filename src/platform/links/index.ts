import { addEventListener, getInitialURL, openSettings, openURL } from 'expo-linking';
import type { LaunchLink, OnLink, OpenAppSettings, OpenLink, PageLink } from './types';

export const openLink: OpenLink = async (url) => {
  await openURL(url);
};

export const launchLink: LaunchLink = getInitialURL;

export const onLink: OnLink = (listener) => {
  const subscription = addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
};

export const pageLink: PageLink = (pageId) => `vellumary://page/${pageId}`;

export const openAppSettings: OpenAppSettings = openSettings;
