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
          slice: (from, to) => readBytes(file.slice(from, to)),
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

// Nothing to delete: the browser makes no copies.
export const forgetPicked: ForgetPicked = () => {};

const readBytes = async (file: Blob) => new Uint8Array(await file.arrayBuffer());

const userFile = (file: Blob, address: string): UserFile => ({
  address,
  name: '',
  mimeType: file.type,
  size: file.size,
  bytes: () => readBytes(file),
  readText: textReader(file),
});

const textReader =
  (file: Blob): ReadText =>
  async (take) => {
    const reader = file.stream().pipeThrough(new TextDecoderStream()).getReader();
    for (let read = await reader.read(); !read.done; read = await reader.read()) {
      await take(read.value);
    }
  };
