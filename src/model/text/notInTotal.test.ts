import { expect, it } from 'vitest';
import { notInTotal } from './notInTotal';

const rows = (...typed: readonly (readonly [text: string, amount: string])[]) =>
  typed.map(([text, amount]) => ({ text, amount }));

it('names each row with a number that no total can count', () => {
  expect(
    notInTotal(rows(['**Taxi**', '2 x 30'], ['Tea', '5 kr'], ['', '~50 '], ['Tip', 'soon'])),
  ).toBe('Not in the total: Taxi 2 x 30, ~50');
  expect(notInTotal(rows(['Paid CHF 20 for tea', '']))).toBe(
    'Not in the total: Paid CHF 20 for tea',
  );
  expect(notInTotal(rows(['Room 12', ''], ['Tea', '12.-']))).toBe('');
});
