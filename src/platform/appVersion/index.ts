import Constants from 'expo-constants';

/** The version people see, such as "1.0.0". Every release has its own. */
export const APP_VERSION = Constants.expoConfig?.version;
