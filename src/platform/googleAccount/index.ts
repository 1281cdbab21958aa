import type { AskForIdentity, OpenGoogleAccount } from './types';

type SignIn = typeof import('@react-native-google-signin/google-signin');

/** What is to be put back when the user has shown who they are: the package knows one account at a time. */
let putBack: (() => Promise<unknown>) | null = null;

export const openGoogleAccount: OpenGoogleAccount = (client) => {
  let opened: SignIn['GoogleSignin'] | undefined;
  const google = () => {
    if (opened) return opened;
    // Not before it is needed: the package asks for its native half as soon as it is loaded.
    const { GoogleSignin }: SignIn = require('@react-native-google-signin/google-signin');
    GoogleSignin.configure(client);
    opened = GoogleSignin;
    putBack = async () => {
      GoogleSignin.configure(client);
      await GoogleSignin.signInSilently();
    };
    return opened;
  };

  /** The package gives one answer at a time: of two who ask, it lets the first one fail. */
  let answer: Promise<string> | null = null;
  const askForToken = async (refused?: string) => {
    // The phone would give the same one again for as long as it believes in it.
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
    await putBack?.().catch(() => {});
  }
};
