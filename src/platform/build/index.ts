import { nativeBuildVersion } from 'expo-application';
import Constants from 'expo-constants';
import { readBuild } from './readBuild';

/** The version that users see, such as "1.0.0". Every release has a new one. */
export const APP_VERSION = Constants.expoConfig?.version;

/** The number of the build on a phone, where one version can have several. */
export const BUILD_NUMBER = nativeBuildVersion;

export const BUILD = readBuild(Constants.expoConfig?.extra);
