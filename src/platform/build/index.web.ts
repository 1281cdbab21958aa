import Constants from 'expo-constants';
import { readBuild } from './readBuild';

export const APP_VERSION = Constants.expoConfig?.version;
export const BUILD_NUMBER = null;

/** The web server can also be the server for sharing. It then adds this tag to the page, as `npm start` does. */
const shareKey = document.querySelector<HTMLMetaElement>('meta[name="share-key"]')?.content;

export const BUILD = readBuild({
  share: { url: location.origin, key: shareKey },
  ...Constants.expoConfig?.extra,
});
