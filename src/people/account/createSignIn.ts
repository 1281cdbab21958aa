import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { GoogleIdentity } from '@/platform/googleAccount/types';
import { plainAddress } from '@/sharing/addresses';
import { signInLinkCode } from '@/sharing/signInLinkCode';
import { orFail } from '../server/orFail';
import { plainError } from '../server/plainError';
import type { ShareClient, ShareDevice } from '../shareDevice';
import type { createAccount } from './createAccount';

type Ways = {
  /** The address that the link in a sign-in e-mail opens. */
  readonly redirect: string;
  readonly askGoogle: () => Promise<GoogleIdentity | null>;
};

type SignedIn = { readonly user: { readonly id: string; readonly email?: string } | null };

/** The ways to sign in. Each rejects with a message for the user. */
export function createSignIn(
  { notes, share, reach, lastUser, showToast }: ShareDevice,
  { saveProfile }: Pick<ReturnType<typeof createAccount>, 'saveProfile'>,
  { redirect, askGoogle }: Ways,
) {
  async function server(): Promise<ShareClient> {
    const found = await reach();
    if (!found) throw new Error('Sharing isn’t switched on in this version yet.');
    return found;
  }

  async function welcome({ user }: SignedIn): Promise<boolean> {
    if (!user?.email) return false;
    share.setState({ user: { id: user.id, email: user.email } });
    await loadName(user.id).catch(() => {});
    await saveProfile();
    return true;
  }

  /** On a new phone, takes the user's name from their profile. */
  async function loadName(userId: string): Promise<void> {
    const { settings, updateSettings } = notes.getState();
    if (settings.shareName) return;
    const { data } = await (await server())
      .from('profiles')
      .select('name')
      .eq('id', userId)
      .maybeSingle();
    if (isPlainRecord(data) && isText(data.name)) updateSettings({ shareName: data.name });
  }

  /** Sends an e-mail with a code and a link. Either signs the user in. */
  async function sendSignInCode(address: string): Promise<void> {
    const { auth } = await server();
    const options = { emailRedirectTo: redirect, shouldCreateUser: true };
    await orFail(auth.signInWithOtp({ email: plainAddress(address), options }));
  }

  async function verifySignInCode(address: string, typed: string): Promise<void> {
    const { auth } = await server();
    const token = typed.replace(/\s/g, '');
    await welcome(
      await orFail(auth.verifyOtp({ email: plainAddress(address), token, type: 'email' })),
    );
  }

  /** Only for the account with which a store reviews the application: its reviewers get no e-mail. */
  async function signInWithPassword(address: string, password: string): Promise<void> {
    const { auth } = await server();
    const { data, error } = await auth.signInWithPassword({
      email: plainAddress(address),
      password,
    });
    if (error) {
      const isWrong = /invalid login|credentials/i.test(error.message);
      throw new Error(isWrong ? 'That password isn’t right.' : plainError(error.message));
    }
    await welcome(data);
  }

  /** Signs in with the link from an e-mail. Resolves to whether that worked. */
  async function signInFromLink(link: string): Promise<boolean> {
    const code = signInLinkCode(link);
    if (!code) return false;
    try {
      const { auth } = await server();
      return await welcome(await orFail(auth.exchangeCodeForSession(code)));
    } catch {
      return false;
    }
  }

  /** Signs in with a link that the user has opened, and tells them whether that worked. */
  async function followSignInLink(link: string): Promise<void> {
    // A link works only once. Users who open it again are already signed in.
    const isSignedIn =
      (await signInFromLink(link)) || (await lastUser().catch(() => null)) !== null;
    const message = isSignedIn
      ? 'Signed in. You can share now.'
      : 'That sign-in link didn’t work. Ask for a new code.';
    showToast({ kind: 'info', message, durationMs: 3000 });
  }

  /** Does nothing if the user cancels the choice of an account. */
  async function signInWithGoogle(): Promise<void> {
    const { auth } = await server();
    const identity = await askGoogle().catch(() => {
      throw new Error('Google sign-in didn’t work. Try again, or use your email.');
    });
    if (!identity) return;
    const { token, name } = identity;
    const signedIn = await orFail(auth.signInWithIdToken({ provider: 'google', token }));
    const { settings, updateSettings } = notes.getState();
    if (name && !settings.shareName) updateSettings({ shareName: name });
    await welcome(signedIn);
  }

  return {
    sendSignInCode,
    verifySignInCode,
    signInWithPassword,
    followSignInLink,
    signInWithGoogle,
  };
}
