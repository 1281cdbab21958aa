import { nativeBuildVersion } from 'expo-application';
import Constants from 'expo-constants';
import { readBuild } from './readBuild';

/** The version people see, such as "1.0.0". Every release has its own. */
export const APP_VERSION = Constants.expoConfig?.version;

/** Counts the builds on a phone, where a version can have several. */
export const BUILD_NUMBER = nativeBuildVersion;

export const BUILD = readBuild(Constants.expoConfig?.extra);
