/**
 * Whether anything written here stays. Some private windows of browsers keep nothing at all, and no browser
 * keeps anything for a page that came over an unprotected connection.
 */
export type KeepsData = () => Promise<'yes' | 'privateWindow' | 'unprotected'>;
