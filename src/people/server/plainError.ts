/** The message to show for an error of the server. */
export function plainError(message: string | undefined): string {
  const said = message?.toLowerCase() ?? '';
  const says = (...words: readonly string[]) => words.some((word) => said.includes(word));
  if (says('network', 'fetch', 'couldn’t reach')) {
    return 'Couldn’t reach Vellumary’s server. Check your connection and try again.';
  }
  if (says('expired') || (says('invalid') && says('token'))) {
    return 'That code has expired or isn’t right. Ask for a new one.';
  }
  if (says('rate', 'seconds')) return 'Too many tries. Wait a minute, then try again.';
  if (says('20 people')) return 'A note can be shared with 20 people at most.';
  if (says('no room')) {
    return 'You share as much as fits on Vellumary’s server. Stop sharing something first.';
  }
  return 'Something went wrong. Try again in a moment.';
}
