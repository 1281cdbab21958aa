/**
 * The form in which texts are searched: without accents, in small letters.
 *
 *     fold('Café') // 'cafe'
 */
export const fold = (text: string): string =>
  text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** What is looked for: the folded words of a query. */
export const searchWords = (query: string): string[] => fold(query).match(/\S+/g) ?? [];
