import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { own } from '@/model/own';

export type ShareServer = {
  readonly url: string;
  /** Its public key, which isn't secret. */
  readonly key: string;
};

/** The settings of a build, from `extra` in app.json. All are optional. */
export type Build = {
  /** The address for feedback. */
  readonly supportEmail: string | null;
  /** Where the builder has pages for help, the privacy policy and the terms. Ends without a slash. */
  readonly website: string | null;
  /** The address for crash reports. Without it none are sent. */
  readonly sentryDsn: string | null;
  /** The client id for Google Drive, through which notes sync. */
  readonly googleClientId: string | null;
  /** The client id for signing in with Google to share notes. */
  readonly googleSignInId: string | null;
  /** The account for the reviewers of an app store, who sign in with a password. */
  readonly reviewEmail: string | null;
  /** The server for sharing notes with people. */
  readonly share: ShareServer | null;
  /** Whether notes show maps. That needs a key in `android.config.googleMaps.apiKey`. */
  readonly androidMaps: boolean;
};

const WEB_ADDRESS = /^https?:\/\/\S+$/;
const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** Ignores values that aren't valid. */
export function readBuild(extra: unknown): Build {
  const { supportEmail, website, reviewEmail, sentryDsn, sync, share, androidMaps } =
    recordOf(extra);
  const { googleDrive, googleAndroid, google } = recordOf(sync);
  const clientId = nonEmpty(own(recordOf(google), 'webClientId'));
  return {
    supportEmail: isText(supportEmail) && ADDRESS.test(supportEmail) ? supportEmail : null,
    website: isText(website) && WEB_ADDRESS.test(website) ? website.replace(/\/+$/, '') : null,
    sentryDsn: nonEmpty(sentryDsn),
    googleClientId: googleDrive === true ? clientId : null,
    googleSignInId: googleAndroid === true ? clientId : null,
    reviewEmail: nonEmpty(reviewEmail),
    share: shareServer(recordOf(share)),
    androidMaps: androidMaps === true,
  };
}

function shareServer(share: Readonly<Record<string, unknown>>): ShareServer | null {
  const url = nonEmpty(own(share, 'url'));
  const key = nonEmpty(own(share, 'key'));
  return url && key ? { url, key } : null;
}

const recordOf = (value: unknown) => (isPlainRecord(value) ? value : {});
const nonEmpty = (value: unknown) => (isText(value) && value.trim() !== '' ? value : null);
