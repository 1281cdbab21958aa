import { peekText, readText } from '@/platform/clipboard';
import { normalizeUrl } from './normalizeUrl';

const linkIn = (read: () => Promise<string>) => read().then(normalizeUrl, () => null);

/** Whether there is a link on the clipboard, as far as that can be told without asking the user. */
export const clipboardHasLink = async () => (await linkIn(peekText)) !== null;

export const clipboardLink = () => linkIn(readText);
