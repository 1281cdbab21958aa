import type { Shortcut } from './types';

type Press = Pick<
  KeyboardEvent,
  'key' | 'code' | 'ctrlKey' | 'metaKey' | 'altKey' | 'shiftKey' | 'isComposing'
> & { getModifierState(key: 'AltGraph'): boolean };

type Where = {
  readonly isMac: boolean;
  /** One of a browser's tabs, and not a window of the application's own. */
  readonly isTab: boolean;
  /** A text field has the focus. */
  readonly isField: boolean;
};

/**
 * Whether the shortcut is pressed: with Command on a Mac and Control elsewhere. Nearly all of them mean
 * something to a browser, such as the next tab or its own search. Those it keeps: in a tab the Alt key
 * is held too. Plain letters would be taken from screen readers, which read by them.
 */
export function isAskedFor(
  { input, modifiers }: Shortcut,
  press: Press,
  { isMac, isTab, isField }: Where,
): boolean {
  const { ctrlKey, metaKey, altKey, shiftKey, isComposing } = press;
  const commands = isMac ? metaKey && !ctrlKey : ctrlKey && !metaKey;
  if (!commands || isComposing || press.getModifierState('AltGraph')) return false;
  if (shiftKey !== modifiers.includes('shift') || (isTab && !altKey)) return false;
  if (press.key.toLowerCase() === input) return true;
  // Control and Alt together write letters on some keyboards, and a field is where they are written.
  const mayWrite = isField && altKey && !isMac;
  return !mayWrite && isOnKeyOf(input, press);
}

/** Where a key writes no letter or figure of ours, as in Greek or with Alt on a Mac, its place counts. */
const isOnKeyOf = (input: string, { key, code }: Press): boolean =>
  !/^[\w,;]$/.test(key) &&
  [`Key${input.toUpperCase()}`, `Digit${input}`, PLACES[input]].includes(code);

const PLACES: Readonly<Record<string, string>> = { ',': 'Comma' };
