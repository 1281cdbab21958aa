import { after } from '@/platform/clock';
import { browserShare } from './browserShare';
import type { ShareFile } from './types';

export const shareFile: ShareFile = async ({ name, mimeType, toSend }, produce) => {
  // As blobs, the browser keeps the pieces outside the page's memory.
  const pieces: Blob[] = [];
  await produce(
    async (piece) => void pieces.push(new Blob([piece as string | Uint8Array<ArrayBuffer>])),
  );
  const file = new File(pieces, name, { type: mimeType });
  const outcome = toSend ? await browserShare({ files: [file] }) : 'impossible';
  if (outcome === 'cancelled') throw new DOMException('The share sheet was closed.', 'AbortError');
  if (outcome === 'shared') return;
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // Free the memory after a minute, when the download is complete.
  after(60_000, () => URL.revokeObjectURL(link.href));
};
