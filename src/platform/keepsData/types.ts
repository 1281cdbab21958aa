/**
 * Whether stored data persists. Some private windows store nothing at all, and no browser stores anything for
 * a page that was loaded over an unprotected connection.
 */
export type KeepsData = () => Promise<'yes' | 'privateWindow' | 'unprotected'>;
