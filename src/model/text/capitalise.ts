/** `capitalise('oat milk')` is "Oat milk". */
export function capitalise(text: string): string {
  const [first = ''] = text;
  return first.toUpperCase() + text.slice(first.length);
}
