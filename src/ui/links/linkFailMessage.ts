import { decodeAddress } from '@/model/text/decodeAddress';

export type LinkFailure = {
  readonly title: string;
  readonly message: string;
  /** An address that the user may want to copy. */
  readonly copy?: string;
};

/** The message when an address can't be opened. `itself` is the device in the user's words. */
export function linkFailMessage(url: string, itself = 'your phone'): LinkFailure {
  const { message, copy } = explain(url);
  const who = itself.charAt(0).toUpperCase() + itself.slice(1);
  return { title: 'Couldn’t open the link', message: `${who} ${message}`, copy };
}

/** The message without its subject, which is the device. */
function explain(url: string): Omit<LinkFailure, 'title'> {
  if (url.startsWith('mailto:')) {
    const address = addressee(url);
    return {
      message: `didn’t open a new email to ${address}. Is a mail app set up? You can copy the address and write from wherever you send email.`,
      copy: address,
    };
  }
  if (url.startsWith('tel:')) {
    return { message: `couldn’t call ${decodeAddress(url.slice('tel:'.length))}.` };
  }
  if (url.startsWith('sms:')) {
    return { message: `couldn’t text ${addressee(url)}.` };
  }
  if (/^https?:\/\//.test(url)) {
    const short = url.replace(/^https?:\/\/(www\.)?/, '').replace(/\/$/, '');
    return {
      message: `didn’t open ${short}. You can copy the address and open it in your browser.`,
      copy: url,
    };
  }
  return { message: 'didn’t open that. Try again in a moment.' };
}

/** The part between the scheme and the first question mark. */
function addressee(url: string): string {
  return decodeAddress(url.slice(url.indexOf(':') + 1).split('?', 1)[0] ?? '');
}
