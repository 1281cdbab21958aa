import { mailLink } from '@/model/text/mailLink';
import { openLink } from '@/platform/links';
import { shareFile } from '@/platform/shareFile';
import { browserShare } from '@/platform/shareFile/browserShare';
import type { ShareText } from './types';

export const shareText: ShareText = async ({ title, text, fileName, to }, permit) => {
  if ((await browserShare({ title, text })) !== 'impossible') return;
  if (to) return openLink(mailLink(to, title, [text]));
  await shareFile({ name: fileName, mimeType: 'text/plain' }, (write) => write(text), permit);
};
