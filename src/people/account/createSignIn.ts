import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { GoogleIdentity } from '@/platform/googleAccount/types';
import { plainAddress } from '@/sharing/addresses';
import { signInLinkCode } from '@/sharing/signInLinkCode';
import { orFail } from '../server/orFail';
import { plainError } from '../server/plainError';
import type { ShareClient, ShareDevice } from '../shareDevice';
import type { createAccount } from './createAccount';

type Ways = {
  /** Where the link in an e-mail leads. */
  readonly redirect: string;
  readonly askGoogle: () => Promise<GoogleIdentity | null>;
};

type SignedIn = { readonly user: { readonly id: string; readonly email?: string } | null };

/** The ways to sign in. Each fails with a sentence for the user. */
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
    await bringName(user.id).catch(() => {});
    await saveProfile();
    return true;
  }

  /** On a new phone the user is still called what they were. */
  async function bringName(userId: string): Promise<void> {
    const { settings, updateSettings } = notes.getState();
    if (settings.shareName) return;
    const { data } = await (await server())
      .from('profiles')
      .select('name')
      .eq('id', userId)
      .maybeSingle();
    if (isPlainRecord(data) && isText(data.name)) updateSettings({ shareName: data.name });
  }

  /** Sends an e-mail with a code, and with a link that does the same. */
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

  /** For the account of those who review the application for a store: no e-mail reaches them. */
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

  /** Whether the link signed the user in. */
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

  /** The same for a link that the user has followed, who is told how that went. */
  async function followSignInLink(link: string): Promise<void> {
    // Whoever follows it twice is signed in already.
    const isSignedIn =
      (await signInFromLink(link)) || (await lastUser().catch(() => null)) !== null;
    const message = isSignedIn
      ? 'Signed in. You can share now.'
      : 'That sign-in link didn’t work. Ask for a new code.';
    showToast({ kind: 'info', message, durationMs: 3000 });
  }

  /** Ends without a word when the user chooses no account. */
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
