import type { AskForIdentity, OpenGoogleAccount } from './types';

type SignIn = typeof import('@react-native-google-signin/google-signin');

/**
 * Signs in to sync again after `askForIdentity`: the package has only one account at a time. Null if sync
 * isn't in use.
 */
let restoreSyncAccount: (() => Promise<unknown>) | null = null;

export const openGoogleAccount: OpenGoogleAccount = (client) => {
  let opened: SignIn['GoogleSignin'] | undefined;
  const google = () => {
    if (opened) return opened;
    // Load it only when needed: the package needs its native module as soon as it is loaded.
    const { GoogleSignin }: SignIn = require('@react-native-google-signin/google-signin');
    GoogleSignin.configure(client);
    opened = GoogleSignin;
    restoreSyncAccount = async () => {
      GoogleSignin.configure(client);
      await GoogleSignin.signInSilently();
    };
    return opened;
  };

  /** The pending request, shared by all callers: of two requests at once, the package lets the first fail. */
  let answer: Promise<string> | null = null;
  const askForToken = async (refused?: string) => {
    // Otherwise the phone would return the same token from its cache.
    if (refused) await google().clearCachedAccessToken(refused);
    return (await google().getTokens()).accessToken;
  };

  return {
    signIn: async () => {
      await google().hasPlayServices({ showPlayServicesUpdateDialog: true });
      return (await google().signIn()).data?.user.email ?? null;
    },
    signInSilently: async () => (await google().signInSilently()).data?.user.email ?? null,
    signOut: async () => void (await google().signOut()),
    current: async () => google().getCurrentUser()?.user.email ?? null,
    accessToken: async (refused) => {
      if (refused) await answer?.catch(() => {});
      answer ??= askForToken(refused).finally(() => {
        answer = null;
      });
      return answer;
    },
  };
};

export const askForIdentity: AskForIdentity = async (webClientId) => {
  const { GoogleSignin }: SignIn = require('@react-native-google-signin/google-signin');
  GoogleSignin.configure({ webClientId });
  try {
    await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
    const { data } = await GoogleSignin.signIn();
    return data?.idToken ? { token: data.idToken, name: data.user.givenName ?? '' } : null;
  } finally {
    await restoreSyncAccount?.().catch(() => {});
  }
};
