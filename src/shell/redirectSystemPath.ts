import { inItsTab } from './inItsTab';

type Arriving = { readonly path: string; readonly initial: boolean };

/**
 * A file that is opened with Vellumary is read in. Every other address goes on as it came, and to its
 * own tab if Vellumary starts with it.
 */
export function redirectSystemPath({ path, initial }: Arriving): string {
  if (/^(file|content):\/\//i.test(path)) return `/import-open?uri=${encodeURIComponent(path)}`;
  return initial ? inItsTab(path) : path;
}
