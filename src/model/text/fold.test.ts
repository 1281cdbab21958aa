import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import { fold, foldedOrigins, searchWords } from './fold';

it.each([
  ['accents and case', 'CAFE', 'Café'],
  ['a letter stored as base and accent', 'café', 'cafe\u0301'],
  ['letters with a stroke', 'kobenhavn lodz', 'København Łódź'],
  ['a letter with two capitals', 'STRASSE', 'Straße'],
  ['the last letter of a Greek word', 'οδος', 'ΟΔΌΣ'],
  ['a capital with a dot', 'istanbul', 'İstanbul'],
  ['Cyrillic', 'ёлка', 'ЕЛКА'],
])('ignores %s', (_, typed, stored) => {
  expect(fold(typed)).toBe(fold(stored));
});

it('finds a Korean word with each letter that is typed', () => {
  const steps = ['ㅎ', '하', '한', '하나', '하낟', '하나도', '하나도 ㅇ', '하나도 오', '하나도 와'];
  for (const typed of steps) expect(fold('하나도 와')).toContain(fold(typed));
});

it('has no words for blanks and lone accents', () => {
  expect(searchWords(' \u0301 \u3000 ')).toEqual([]);
  expect(searchWords('  Milk eggs\u00a0milk ')).toEqual(['milk', 'eggs']);
});

it('maps each folded letter to its original character', async () => {
  expect(foldedOrigins('한 e\u0301ß')).toEqual([0, 0, 0, 1, 2, 4, 4]);
  await fc.assert(
    fc.property(fc.string({ unit: 'grapheme' }), (text) => {
      expect(foldedOrigins(text)).toHaveLength(fold(text).length);
    }),
  );
});
