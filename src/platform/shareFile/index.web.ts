import type { ShareFile } from './types';

const WRITTEN = 'shared';

// The file is written to the browser's private storage first: it may be larger than the memory.
export const shareFile: ShareFile = async ({ name, mimeType }, produce) => {
  const folder = await navigator.storage.getDirectory();
  const handle = await folder.getFileHandle(WRITTEN, { create: true });
  const writer = await handle.createWritable();
  await produce((piece) => writer.write(piece as string | Uint8Array<ArrayBuffer>));
  await writer.close();

  const content = (await handle.getFile()).slice(0, undefined, mimeType);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
};
