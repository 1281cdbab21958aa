import Constants from 'expo-constants';
import { readBuild } from './readBuild';

export const APP_VERSION = Constants.expoConfig?.version;
export const BUILD_NUMBER = null;

/** Whoever serves the page can bring a server for sharing along, as `npm start` does. */
const shareKey = document.querySelector<HTMLMetaElement>('meta[name="share-key"]')?.content;

export const BUILD = readBuild({
  share: { url: location.origin, key: shareKey },
  ...Constants.expoConfig?.extra,
});
