import { getStringAsync, setStringAsync } from 'expo-clipboard';
import type { CopyText, PeekText, ReadText } from './types';

export const copyText: CopyText = async (text) => {
  await setStringAsync(text);
};

export const readText: ReadText = getStringAsync;

export const peekText: PeekText = getStringAsync;
