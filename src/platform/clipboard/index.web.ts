import type { CopyText, ReadText } from './types';

export const copyText: CopyText = async (text) => navigator.clipboard.writeText(text);

export const readText: ReadText = async () => {
  try {
    return await navigator.clipboard.readText();
  } catch {
    return '';
  }
};
