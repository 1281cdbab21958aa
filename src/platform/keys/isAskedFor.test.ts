import { expect, it } from 'vitest';
import { isAskedFor } from './isAskedFor';

const press = (keys: string, key: string, code: string) => ({
  key,
  code,
  ctrlKey: keys.includes('control'),
  metaKey: keys.includes('command'),
  altKey: keys.includes('alt'),
  shiftKey: keys.includes('shift'),
  isComposing: false,
  getModifierState: () => keys.includes('graph'),
});

const WINDOW = { isMac: false, isTab: false, isField: false };
const TAB = { ...WINDOW, isTab: true };

it.each([
  ['in a window of its own', '2', press('control', '2', 'Digit2'), WINDOW, true],
  ['on a Mac', '2', press('command', '2', 'Digit2'), { ...WINDOW, isMac: true }, true],
  ['Control on a Mac', '2', press('control', '2', 'Digit2'), { ...WINDOW, isMac: true }, false],
  ['the browser’s next tab', '2', press('control', '2', 'Digit2'), TAB, false],
  ['in a tab', '2', press('control alt', '2', 'Digit2'), TAB, true],
  ['in a Mac’s tab', 'n', press('command alt', 'Dead', 'KeyN'), { ...TAB, isMac: true }, true],
  ['with Shift', 'n', press('control alt shift', 'N', 'KeyN'), TAB, false],
  ['a bare letter', 'n', press('', 'n', 'KeyN'), WINDOW, false],
  ['a French figure', '2', press('control alt', 'é', 'Digit2'), TAB, true],
  ['a Greek letter', 'n', press('control', 'ν', 'KeyN'), WINDOW, true],
  ['another letter in its place', 'n', press('control', 'b', 'KeyN'), WINDOW, false],
  [
    'a letter written with Control and Alt',
    'n',
    press('control alt', 'ń', 'KeyN'),
    { ...TAB, isField: true },
    false,
  ],
  ['a letter written with AltGr', 'n', press('control alt graph', 'ń', 'KeyN'), TAB, false],
])('recognises a shortcut: %s', (_, input, pressed, where, asked) => {
  const shortcut = { id: 'a', title: 'A', input, modifiers: ['cmd'] as const };
  expect(isAskedFor(shortcut, pressed, where)).toBe(asked);
});
