/** A file that is opened with Vellumary is read in. Every other address goes on as it came. */
export function redirectSystemPath({ path }: { readonly path: string }): string {
  return /^(file|content):\/\//i.test(path) ? `/import-open?uri=${encodeURIComponent(path)}` : path;
}
