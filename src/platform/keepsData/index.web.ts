import type { KeepsData } from './types';

export const keepsData: KeepsData = async () => {
  if (!isSecureContext) return 'unprotected';
  try {
    await navigator.storage.getDirectory();
    return 'yes';
  } catch {
    return 'privateWindow';
  }
};
