import { addEventListener, getInitialURL, openURL } from 'expo-linking';
import type { LaunchLink, OnLink, OpenLink, PageLink } from './types';

export const openLink: OpenLink = async (url) => {
  await openURL(url);
};

export const launchLink: LaunchLink = getInitialURL;

export const onLink: OnLink = (listener) => {
  const subscription = addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
};

export const pageLink: PageLink = (pageId) => `vellumary://page/${pageId}`;
