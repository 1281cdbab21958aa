import { decodeAddress } from '@/model/text/decodeAddress';

export type LinkFailure = {
  readonly title: string;
  readonly message: string;
  /** What helps the user elsewhere, for the clipboard. */
  readonly copy?: string;
};

/** What to say when the phone has nothing that opens an address. */
export function linkFailMessage(url: string): LinkFailure {
  return { title: 'Couldn’t open the link', ...explain(url) };
}

function explain(url: string): Omit<LinkFailure, 'title'> {
  if (url.startsWith('mailto:')) {
    const address = addressee(url);
    return {
      message: `Your phone didn’t open a new email to ${address}. Is a mail app set up? You can copy the address and write from wherever you send email.`,
      copy: address,
    };
  }
  if (url.startsWith('tel:')) {
    return { message: `Your phone couldn’t call ${decodeAddress(url.slice('tel:'.length))}.` };
  }
  if (url.startsWith('sms:')) {
    return { message: `Your phone couldn’t text ${addressee(url)}.` };
  }
  if (/^https?:\/\//.test(url)) {
    const short = url.replace(/^https?:\/\/(www\.)?/, '').replace(/\/$/, '');
    return {
      message: `Your phone didn’t open ${short}. You can copy the address and open it in your browser.`,
      copy: url,
    };
  }
  return { message: 'Your phone didn’t open that. Try again in a moment.' };
}

/** What stands between the scheme and the first question mark. */
function addressee(url: string): string {
  return decodeAddress(url.slice(url.indexOf(':') + 1).split('?', 1)[0] ?? '');
}
