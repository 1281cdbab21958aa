import { inItsTab } from '../tabs/inItsTab';

type Arriving = { readonly path: string; readonly initial: boolean };

/**
 * Changes an address from the system into a route. A file leads to the import, and the link of a sign-in e-mail to its
 * screen. Any other address stays as it is, but opens in its own tab if the application starts with it.
 */
export function redirectSystemPath({ path, initial }: Arriving): string {
  if (/^(file|content):\/\//i.test(path)) return `/import-open?uri=${encodeURIComponent(path)}`;
  const here = path.replace(/^com\.vellumary\.app:\/\/(?=auth-callback)/, '/');
  return initial ? inItsTab(here) : here;
}
