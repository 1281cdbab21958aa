import { getStringAsync, setStringAsync } from 'expo-clipboard';
import type { CopyText, ReadText } from './types';

export const copyText: CopyText = async (text) => {
  await setStringAsync(text);
};

export const readText: ReadText = getStringAsync;
