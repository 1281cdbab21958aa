/** The application's registration at Google, and the permissions that it asks for. */
type GoogleClient = {
  readonly webClientId: string;
  readonly scopes: string[];
};

/** The user's Google account on this phone. Accounts are represented by their e-mail address. */
export type GoogleAccount = {
  /** Lets the user choose an account; null if they cancel. */
  signIn(): Promise<string | null>;
  /** Signs in again without asking the user; null if that isn't possible. */
  signInSilently(): Promise<string | null>;
  signOut(): Promise<void>;
  /** The account that is signed in now. */
  current(): Promise<string | null>;
  /** The token for requests to Google. Pass one that Google refused to get another. */
  accessToken(refused?: string): Promise<string>;
};

/** Null in the browser. The package is loaded only when it is first used. */
export type OpenGoogleAccount = ((client: GoogleClient) => GoogleAccount) | null;

/** Google's proof of the user's identity, for another server. */
export type GoogleIdentity = { readonly token: string; readonly name: string };

/** Lets the user choose an account to sign in to another server; null if they cancel. Null in the browser. */
export type AskForIdentity = ((webClientId: string) => Promise<GoogleIdentity | null>) | null;
