/** What the application is registered as, and what it asks for. */
type GoogleClient = {
  readonly webClientId: string;
  readonly scopes: string[];
};

/** The Google account of the phone. An account is named by its e-mail address. */
export type GoogleAccount = {
  /** Lets the user choose an account; null when they don't. */
  signIn(): Promise<string | null>;
  /** Signs in as before, without asking; null when that doesn't go. */
  signInSilently(): Promise<string | null>;
  signOut(): Promise<void>;
  /** The account that is signed in now. */
  current(): Promise<string | null>;
  /** What a request to Google has to show: another one than the token that was refused, if one was. */
  accessToken(refused?: string): Promise<string>;
};

/** Null where there is no such sign-in. Nothing of it is loaded before it is first used. */
export type OpenGoogleAccount = ((client: GoogleClient) => GoogleAccount) | null;

/** Proof for another server of who somebody is, from Google. */
export type GoogleIdentity = { readonly token: string; readonly name: string };

/** Lets the user choose an account to sign in with elsewhere; null when they don't. Null in a browser. */
export type AskForIdentity = ((webClientId: string) => Promise<GoogleIdentity | null>) | null;
