import { after } from '@/platform/clock';
import type { ShareFile } from './types';

export const shareFile: ShareFile = async ({ name, mimeType }, produce) => {
  // The browser keeps the pieces outside the page's memory.
  const pieces: Blob[] = [];
  await produce(
    async (piece) => void pieces.push(new Blob([piece as string | Uint8Array<ArrayBuffer>])),
  );
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob(pieces, { type: mimeType }));
  link.download = name;
  link.click();
  // By then the download has the content, which may take up a lot of room.
  after(60_000, () => URL.revokeObjectURL(link.href));
};
