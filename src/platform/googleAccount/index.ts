import type { OpenGoogleAccount } from './types';

export const openGoogleAccount: OpenGoogleAccount = (client) => {
  let opened: ReturnType<typeof open> | undefined;
  const open = async () => {
    const { GoogleSignin } = await import('@react-native-google-signin/google-signin');
    GoogleSignin.configure(client);
    return GoogleSignin;
  };
  const google = () => {
    opened ??= open();
    return opened;
  };

  return {
    signIn: async () => {
      const signin = await google();
      await signin.hasPlayServices({ showPlayServicesUpdateDialog: true });
      const { data } = await signin.signIn();
      return data?.user.email ?? null;
    },
    signInSilently: async () => (await (await google()).signInSilently()).data?.user.email ?? null,
    signOut: async () => void (await (await google()).signOut()),
    current: async () => (await google()).getCurrentUser()?.user.email ?? null,
    accessToken: async () => (await (await google()).getTokens()).accessToken,
  };
};
