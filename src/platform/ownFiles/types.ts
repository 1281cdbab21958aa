/** Sees to it that the application's own files are there without a network, in their latest version. */
export type KeepOwnFiles = () => Promise<void>;
