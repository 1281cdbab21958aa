import { mailLink } from '@/model/text/mailLink';
import type { ShareKind } from './shareInfo';

/** The link that begins a mail to support about something that others share. They find it by its id. */
export const reportMail = (address: string, itemId: string, kind: ShareKind): string =>
  mailLink(address, `Report a shared ${kind}`, [
    ...['What’s wrong with it?', '', '', '—'],
    `Shared ${kind}: ${itemId}`,
  ]);
