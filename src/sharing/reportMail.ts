import { mailLink } from '@/model/text/mailLink';
import type { ShareKind } from './shareInfo';

/** A `mailto:` link to report a shared note or page. Support finds it by its id. */
export const reportMail = (address: string, itemId: string, kind: ShareKind): string =>
  mailLink(address, `Report a shared ${kind}`, [
    'What’s wrong with it?',
    '',
    '',
    '—',
    `Shared ${kind}: ${itemId}`,
  ]);
