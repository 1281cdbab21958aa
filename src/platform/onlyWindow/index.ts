import type { OnlyWindow } from './types';

/** A phone runs an application once. */
export const onlyWindow: OnlyWindow = {
  isOnlyWindow: async () => true,
  becomeOnlyWindow: async () => {},
};
