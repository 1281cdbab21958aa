import type { ReadText } from '@/platform/files/types';
import type { FileAt, ForgetPicked, PickFiles, PickTextFile, UserFile } from './types';

export const pickFiles: PickFiles = ({ types = [], several = false } = {}) =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = types.join(',');
    input.multiple = several;
    input.addEventListener('cancel', () => resolve([]));
    input.addEventListener('change', () => {
      const picked = [...(input.files ?? [])];
      resolve(
        picked.map((file) => ({
          ...userFile(file, URL.createObjectURL(file)),
          name: file.name,
          slice: (from, to) => bytesOf(file.slice(from, to)),
          modifiedAt: file.lastModified,
        })),
      );
    });
    input.click();
  });

export const fileAt: FileAt = async (address) => {
  const file = await fetch(address);
  return userFile(await file.blob(), address);
};

export const pickTextFile: PickTextFile = async () => (await pickFiles())[0]?.readText ?? null;

// The browser hands out the file itself.
export const forgetPicked: ForgetPicked = () => {};

const bytesOf = async (file: Blob) => new Uint8Array(await file.arrayBuffer());

const userFile = (file: Blob, address: string): UserFile => ({
  address,
  name: '',
  mimeType: file.type,
  size: file.size,
  bytes: () => bytesOf(file),
  readText: textOf(file),
});

const textOf =
  (file: Blob): ReadText =>
  async (take) => {
    const reader = file.stream().pipeThrough(new TextDecoderStream()).getReader();
    for (let read = await reader.read(); !read.done; read = await reader.read()) {
      await take(read.value);
    }
  };
