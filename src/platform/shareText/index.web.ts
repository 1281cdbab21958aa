import { shareFile } from '@/platform/shareFile';
import { browserShare } from '@/platform/shareFile/browserShare';
import type { ShareText } from './types';

export const shareText: ShareText = async ({ title, text, fileName }) => {
  if (await browserShare({ title, text })) return;
  await shareFile({ name: fileName, mimeType: 'text/plain' }, (write) => write(text));
};
