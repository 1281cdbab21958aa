import type { ProtectFiles } from './types';

/** A phone never deletes an application's files. */
export const protectFiles: ProtectFiles = () => {};
