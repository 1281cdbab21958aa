import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { own } from '@/model/own';

export type ShareServer = {
  readonly url: string;
  /** Its public key, which every copy of the application may know. */
  readonly key: string;
};

/** What sets one build apart from another. All of it may be left out of `extra` in app.json. */
export type Build = {
  /** Where feedback goes. */
  readonly supportEmail: string | null;
  /** Where crash reports go. Without it there are none. */
  readonly sentryDsn: string | null;
  /** Under which a build signs in to Google Drive, to keep notes in sync there. */
  readonly googleClientId: string | null;
  /** Under which people sign in with Google to share notes. */
  readonly googleSignInId: string | null;
  /** The account of those who review the application for a store. It has a password. */
  readonly reviewEmail: string | null;
  /** The server through which notes are shared with people. */
  readonly share: ShareServer | null;
  /** Draws maps in notes. That takes a key of the map service: `android.config.googleMaps.apiKey`. */
  readonly androidMaps: boolean;
};

const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** Whatever isn't as it should be counts as left out. */
export function readBuild(extra: unknown): Build {
  const { supportEmail, reviewEmail, sentryDsn, sync, share, androidMaps } = recordOf(extra);
  const { googleDrive, googleAndroid, google } = recordOf(sync);
  const clientId = textOf(own(recordOf(google), 'webClientId'));
  return {
    supportEmail: isText(supportEmail) && ADDRESS.test(supportEmail) ? supportEmail : null,
    sentryDsn: textOf(sentryDsn),
    googleClientId: googleDrive === true ? clientId : null,
    googleSignInId: googleAndroid === true ? clientId : null,
    reviewEmail: textOf(reviewEmail),
    share: shareServer(recordOf(share)),
    androidMaps: androidMaps === true,
  };
}

function shareServer(share: Readonly<Record<string, unknown>>): ShareServer | null {
  const url = textOf(own(share, 'url'));
  const key = textOf(own(share, 'key'));
  return url && key ? { url, key } : null;
}

const recordOf = (value: unknown) => (isPlainRecord(value) ? value : {});
const textOf = (value: unknown) => (isText(value) && value.trim() !== '' ? value : null);
