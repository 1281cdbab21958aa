import type { OnlyWindow } from './types';

/** A phone never runs the application twice. */
export const onlyWindow: OnlyWindow = {
  isOnlyWindow: async () => true,
  becomeOnlyWindow: async () => {},
  takeOver: () => {},
};
