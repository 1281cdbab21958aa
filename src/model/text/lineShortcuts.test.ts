import { expect, it } from 'vitest';
import { lineShortcut } from './lineShortcuts';

it.each([
  ['[] ', 'checklist'],
  ['[ ] ', 'checklist'],
  ['[x] ', 'checklist'],
  ['- ', 'bullets'],
  ['* ', 'bullets'],
  ['• ', 'bullets'],
  ['1. ', 'numbered'],
  ['1) ', 'numbered'],
  ['-', null],
  ['2. ', null],
  ['- a', null],
  [' - ', null],
  ['[  ] ', null],
])('%j asks for %s', (line, kind) => {
  expect(lineShortcut(line)).toBe(kind);
});
