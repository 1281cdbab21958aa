// Every tab can show a page, and for an address the router takes the first of them by name. So the
// address says which one it shall be. Once open, the router writes the short form again.
const { location, history } = globalThis as Partial<Pick<Window, 'location' | 'history'>>;
if (location?.pathname?.startsWith('/page/')) {
  history?.replaceState(history.state, '', `/(tabs)/(pages)${location.pathname}${location.search}`);
}
