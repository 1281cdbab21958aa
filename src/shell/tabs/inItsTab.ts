import type { TabGroup } from './tabs';

const HOMES: Readonly<Record<string, TabGroup>> = {
  page: '(pages)',
  day: '(today)',
  search: '(today)',
};

/**
 * Adds the right tab to the address that the application starts with. Every tab can show a page, a day and a search, so
 * the router would otherwise choose the alphabetically first tab.
 */
export const inItsTab = (address: string): string =>
  address.replace(
    /^(?:vellumary:\/\/)?\/?(page|day|search)(?=[/?#]|$)/,
    (_all, screen: string) => `/(tabs)/${HOMES[screen]}/${screen}`,
  );
