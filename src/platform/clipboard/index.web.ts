import type { CopyText, ReadText } from './types';

export const copyText: CopyText = (text) => navigator.clipboard.writeText(text);

export const readText: ReadText = () => navigator.clipboard.readText().catch(() => '');
