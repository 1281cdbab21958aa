/**
 * Every tab can show a page, and for an address the router takes the first of them by name. So the
 * address says which one it shall be. Once open, the router writes the short form again.
 */
export function nameTab(): void {
  const { pathname, search } = location;
  if (!pathname.startsWith('/page/')) return;
  history.replaceState(history.state, '', `/(tabs)/(pages)${pathname}${search}`);
}
