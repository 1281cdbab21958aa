/** The link that begins a mail. */
export function mailLink(address: string, subject: string, lines: readonly string[]): string {
  const body = encodeURIComponent(lines.join('\n'));
  return `mailto:${address}?subject=${encodeURIComponent(subject)}&body=${body}`;
}
