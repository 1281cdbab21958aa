import type { GroupLines, Reader, ReadOptions } from './types';

// The readers are much larger than the application, so they are loaded only when first needed.
const readPictures = async (addresses: readonly string[], options?: ReadOptions) => {
  options?.onPage?.(1, addresses.length);
  return (await import('./recognizeText')).recognizeText(addresses, options);
};

export const reader: Reader = {
  pdfText: async (address, options) => (await import('./pdfText')).pdfText(address, options),
  recognizeText: (address, options) => readPictures([address], options),
  isScanAvailable: async () => true,
  scanDocument: async (options) => {
    const photos = await choosePhotos();
    const addresses = photos.map((photo) => URL.createObjectURL(photo));
    try {
      return addresses.length === 0 ? null : await readPictures(addresses, options);
    } finally {
      addresses.forEach(URL.revokeObjectURL);
    }
  },
};

export const groupLinesOnDevice: GroupLines = async () => null;

/** Browsers on phones offer the camera, too. */
function choosePhotos(): Promise<File[]> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept: 'image/*', multiple: true });
  return new Promise((resolve) => {
    input.addEventListener('cancel', () => resolve([]));
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.click();
  });
}
