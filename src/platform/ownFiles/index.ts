import type { KeepOwnFiles } from './types';

/** A phone has them since the application was installed. */
export const keepOwnFiles: KeepOwnFiles = async () => {};
