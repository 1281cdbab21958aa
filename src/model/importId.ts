import { fnv1a, hashOf } from './text/hashOf';

/**
 * The id of an imported note or page: two hashes of its key. It must never change, or what was
 * imported before would come again.
 *
 *     importId('abc') // 'imp7aigaz22ci'
 */
export function importId(key: string): string {
  return `imp${fnv1a(key).toString(36)}${hashOf(key).toString(36)}`;
}

/** Whether an id was made by `importId`, not for something the user added. */
export const isImportId = (id: string): boolean => id.startsWith('imp');
