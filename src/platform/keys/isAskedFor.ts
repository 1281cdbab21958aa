import type { Shortcut } from './types';

type Press = Pick<
  KeyboardEvent,
  'key' | 'code' | 'ctrlKey' | 'metaKey' | 'altKey' | 'shiftKey' | 'isComposing'
> & { getModifierState(key: 'AltGraph'): boolean };

type Where = {
  readonly isMac: boolean;
  /** Whether it runs in a browser's tab, not installed in a window of its own. */
  readonly isTab: boolean;
  /** Whether a text field has the focus. */
  readonly isField: boolean;
};

/**
 * Whether a key press is this shortcut: with Command on a Mac and Control elsewhere. In a browser's tab it
 * needs the Alt key as well, as the browser has shortcuts of its own for nearly all of these keys. Plain
 * letters are no option: screen readers use them.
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
  // On some keyboards Control and Alt together type letters, so don't take those in a text field.
  const mayWrite = isField && altKey && !isMac;
  return !mayWrite && isOnKeyOf(input, press);
}

/** Compares the key's position if it types no Latin letter or digit, as in Greek or with Alt on a Mac. */
const isOnKeyOf = (input: string, { key, code }: Press): boolean =>
  !/^[\w,;]$/.test(key) &&
  [`Key${input.toUpperCase()}`, `Digit${input}`, PLACES[input]].includes(code);

const PLACES: Readonly<Record<string, string>> = { ',': 'Comma' };
