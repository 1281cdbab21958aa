import type { CopyText, PeekText, ReadText } from './types';

export const copyText: CopyText = async (text) => navigator.clipboard.writeText(text);

export const readText: ReadText = async () => {
  try {
    return await navigator.clipboard.readText();
  } catch {
    return '';
  }
};

export const peekText: PeekText = async () => {
  try {
    // TypeScript only has the permissions that every browser supports.
    const name = 'clipboard-read' as PermissionName;
    const { state } = await navigator.permissions.query({ name });
    return state === 'granted' ? await readText() : '';
  } catch {
    return '';
  }
};
