import type { KeepOwnFiles } from './types';

/** Not needed on a phone, where the files are installed. */
export const keepOwnFiles: KeepOwnFiles = async () => {};
