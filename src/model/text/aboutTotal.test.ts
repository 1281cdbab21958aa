import { expect, it } from 'vitest';
import { aboutTotal } from './aboutTotal';

const rows = (...typed: readonly (readonly [text: string, amount: string])[]) =>
  typed.map(([text, amount]) => ({ text, amount }));

it('lists the rows whose amounts aren’t in the total', () => {
  expect(
    aboutTotal(rows(['**Taxi**', '2 x 30'], ['Tea', '5 kr'], ['', '~50 '], ['Tip', 'soon'])),
  ).toBe('Not in the total: Taxi 2 x 30, ~50');
  expect(aboutTotal(rows(['Paid CHF 20 for tea', '']))).toBe(
    'Not in the total: Paid CHF 20 for tea',
  );
  expect(aboutTotal(rows(['Room 12', ''], ['Tea', '12.-']))).toBe('');
});

it('says which currencies were added as if they were one', () => {
  const amounts = ['€20', '$20', 'US$5', '5'];
  expect(aboutTotal(amounts.map((amount) => ({ text: '', amount })))).toBe(
    'Added up without exchange: €, $',
  );
});
