import type { FilterId } from './searchFilters';

export type Search = { readonly query: string; readonly filter: FilterId };

/**
 * Searches to return to. The route holds only an index into this list: words in the address would
 * stay in the browser's history.
 */
const left: Search[] = [];

/** Keeps the search, and returns its name for the route. */
export const leaveSearch = (search: Search): string => `${left.push(search)}`;

/** Undefined for a new search, and after a reload. */
export const searchLeft = (name?: string): Search | undefined => left[Number(name) - 1];
