import { BUILD } from '@/platform/build';
import { reportMail } from '@/sharing/reportMail';
import type { ShareKind } from '@/sharing/shareInfo';
import { tell } from '@/ui/dialog/dialog';
import { openLink } from '@/ui/links/openLink';

/** Begins an e-mail to support about something that was shared with the user. */
export async function reportShare(itemId: string, kind: ShareKind): Promise<void> {
  const { supportEmail } = BUILD;
  if (supportEmail) await openLink(reportMail(supportEmail, itemId, kind));
  else await tell('Couldn’t open mail', 'This build has no support address.');
}
