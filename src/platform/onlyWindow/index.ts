import type { BecomeOnlyWindow } from './types';

/** A phone runs an application once. */
export const becomeOnlyWindow: BecomeOnlyWindow = async () => {};
