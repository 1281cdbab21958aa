import type { ProtectFiles } from './types';

let hasAsked = false;

export const protectFiles: ProtectFiles = () => {
  // Firefox asks the user each time.
  if (hasAsked) return;
  hasAsked = true;
  navigator.storage.persist().catch(() => {});
};
