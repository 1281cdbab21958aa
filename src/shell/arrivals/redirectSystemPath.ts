import { inItsTab } from '../tabs/inItsTab';

type Arriving = { readonly path: string; readonly initial: boolean };

/**
 * A file that is opened with Vellumary is read in, and the link of a sign-in e-mail followed. Every other
 * address goes on as it came, and to its own tab if Vellumary starts with it.
 */
export function redirectSystemPath({ path, initial }: Arriving): string {
  if (/^(file|content):\/\//i.test(path)) return `/import-open?uri=${encodeURIComponent(path)}`;
  const here = path.replace(/^com\.vellumary\.app:\/\/(?=auth-callback)/, '/');
  return initial ? inItsTab(here) : here;
}
