import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import { visibleText } from '@/model/text/inlineMarks';
import { type Typed, typeText } from './typeText';

/** Types character by character, as the field reports it. */
function type(raw: string, keys: string): string {
  let typed: Typed = { raw, closedAt: null };
  for (const key of keys) typed = typeText(typed.raw, visibleText(typed.raw) + key, typed.closedAt);
  return typed.raw;
}

it.each([
  ['goes on within a bold word', 'Call **Ann**', 'a', 'Call **Anna**'],
  ['ends the bold text with the next word', 'Call **Anna**', ' now', 'Call **Anna** now'],
  ['ends a style with its closing marker', '', 'a `b`, c', 'a `b`, c'],
  ['styles highlights the same way', '', '==buy milk== and bread', '==buy milk== and bread'],
  [
    'shows a closing marker again when the word continues',
    'Wifi ',
    '_Gast_2024',
    'Wifi _Gast_2024',
  ],
  ['keeps asterisks that style nothing', '', '2 * 3 * 4', '2 * 3 * 4'],
])('typing %s', (_, raw, keys, expected) => {
  expect(type(raw, keys)).toBe(expected);
});

it('a space typed within bold text is bold', () => {
  expect(typeText('**AnnaBerg**', 'Anna Berg', null).raw).toBe('**Anna Berg**');
});

it('any text is stored as it was typed', async () => {
  const keys = fc.array(fc.constantFrom(...'*_`~=*_`~=!#/.-(a7b  \n', '**', '==', '~~'), {
    maxLength: 14,
  });
  await fc.assert(
    fc.property(keys, (typed) => {
      expect(type('', typed.join(''))).toBe(typed.join(''));
    }),
    { numRuns: 5000 },
  );
});
