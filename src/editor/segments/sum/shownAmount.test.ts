import { expect, it } from 'vitest';
import { readAmounts, sumAmounts } from '@/model/text/money';
import { shownAmount } from './shownAmount';

it.each([
  [
    ['4.5', '12'],
    ['4.50', '12.00'],
  ],
  [
    ['1234.50', '1', '1234'],
    ['1234.50', '1.00', '1,234.00'],
  ],
  [
    ['$5', '€5'],
    ['$5', '€5'],
  ],
  [
    ['1.200', '85,50'],
    ['1,200.00', '85,50'],
  ],
  [
    ['20 bucks', 'NZ$3', '3.50'],
    ['20 bucks', 'NZ$3.00', '3.50'],
  ],
  [
    ['(4)', '2.00', 'soon', ''],
    ['-4.00', '2.00', 'soon', ''],
  ],
])('formats the amounts %j alike', (typed, shown) => {
  const amounts = readAmounts(typed);
  const total = sumAmounts(typed);
  expect(typed.map((text, at) => shownAmount(text, amounts[at], total, 'en'))).toEqual(shown);
});
