import type { ReadText } from '@/platform/files/types';
import type { PickTextFile } from './types';

export const pickTextFile: PickTextFile = () =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.addEventListener('cancel', () => resolve(null));
    input.addEventListener('change', () => {
      const [file] = input.files ?? [];
      resolve(file ? textOf(file) : null);
    });
    input.click();
  });

const textOf =
  (file: Blob): ReadText =>
  async (take) => {
    const reader = file.stream().pipeThrough(new TextDecoderStream()).getReader();
    for (let read = await reader.read(); !read.done; read = await reader.read()) {
      await take(read.value);
    }
  };
