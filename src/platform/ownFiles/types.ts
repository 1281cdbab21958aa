/** Caches the application's own files, so that it starts without a network, and keeps them up to date. */
export type KeepOwnFiles = () => Promise<void>;
