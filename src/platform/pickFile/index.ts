import { File, FileMode } from 'expo-file-system';
import type { ReadText } from '@/platform/files/types';
import type { PickTextFile } from './types';

const PIECE_BYTES = 1_000_000;

export const pickTextFile: PickTextFile = async () => {
  const picked = await File.pickFileAsync();
  return picked.canceled ? null : textOf(picked.result);
};

const textOf =
  (file: File): ReadText =>
  async (take) => {
    const handle = file.open(FileMode.ReadOnly);
    try {
      const decoder = new TextDecoder();
      let bytes = await handle.readBytes(PIECE_BYTES);
      while (bytes.length > 0) {
        await take(decoder.decode(bytes, { stream: true }));
        bytes = await handle.readBytes(PIECE_BYTES);
      }
      await take(decoder.decode());
    } finally {
      handle.close();
    }
  };
