import type { KeepsData } from './types';

// Over an unprotected connection the browser hides its storage altogether.
export const keepsData: KeepsData = async () => {
  try {
    await navigator.storage.getDirectory();
    return true;
  } catch {
    return false;
  }
};
