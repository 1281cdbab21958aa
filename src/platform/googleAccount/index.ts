import type { OpenGoogleAccount } from './types';

type SignIn = typeof import('@react-native-google-signin/google-signin');

export const openGoogleAccount: OpenGoogleAccount = (client) => {
  let opened: SignIn['GoogleSignin'] | undefined;
  const google = () => {
    if (opened) return opened;
    // Not before it is needed: the package asks for its native half as soon as it is loaded.
    const { GoogleSignin }: SignIn = require('@react-native-google-signin/google-signin');
    GoogleSignin.configure(client);
    opened = GoogleSignin;
    return opened;
  };

  return {
    signIn: async () => {
      await google().hasPlayServices({ showPlayServicesUpdateDialog: true });
      return (await google().signIn()).data?.user.email ?? null;
    },
    signInSilently: async () => (await google().signInSilently()).data?.user.email ?? null,
    signOut: async () => void (await google().signOut()),
    current: async () => google().getCurrentUser()?.user.email ?? null,
    accessToken: async () => (await google().getTokens()).accessToken,
  };
};
