import type { TabGroup } from './tabs';

const HOMES: Readonly<Record<string, TabGroup>> = {
  page: '(pages)',
  day: '(today)',
  search: '(today)',
};

/**
 * Every tab can show a page, a day and a search, and for an address the router takes the first tab by
 * name. So an address that the application starts with says which one it shall be.
 */
export const inItsTab = (address: string): string =>
  address.replace(
    /^(?:vellumary:\/\/)?\/?(page|day|search)(?=[/?#]|$)/,
    (_all, screen: string) => `/(tabs)/${HOMES[screen]}/${screen}`,
  );
