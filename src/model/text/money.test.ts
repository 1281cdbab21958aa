import { describe, expect, it, vi } from 'vitest';
import {
  formatTotal,
  looksLikeMoney,
  parseAmount,
  splitTotal,
  splitTrailingAmount,
  sumAmounts,
} from './money';

describe('money amounts', () => {
  it.each([
    ['5', 5, '', 0],
    [' $9.50 ', 9.5, '$', 2],
    ['NZ$ 1,234', 1234, 'NZ$', 0],
    ['1.234', 1.234, '', 3],
    ['1.234.567', 1234567, '', 0],
    ['1.234.567,8', 1234567.8, '', 1],
    ['1,234.56', 1234.56, '', 2],
    ['1.234,56', 1234.56, '', 2],
    ['1 234,56', 1234.56, '', 2],
    ['1\u00a0234\u202f567', 1234567, '', 0],
    ['0,5', 0.5, '', 1],
    ['(12.50)', -12.5, '', 2],
    ['– 5', -5, '', 0],
    ['€−3', -3, '€', 0],
    ['14,50 €', 14.5, '€', 2],
    ['+5', 5, '', 0],
    ['20 Quid', 20, '£', 0],
    ['45 kr', 45, 'kr', 0],
    ['kr. 45,50', 45.5, 'kr', 2],
    ['CHF 1’234.50', 1234.5, 'CHF', 2],
    ['12.-', 12, '', 2],
    ['1.200,– €', 1200, '€', 2],
    ['€ 1.200', 1200, '€', 0],
    ['1.250 KWD', 1.25, 'KWD', 3],
    ['$3.499', 3.499, '$', 3],
    ['Rs 500/-', 500, 'Rs', 2],
    ['0,125', 0.125, '', 3],
    ['₹12,34,567.50', 1234567.5, '₹', 2],
    ['5,50 zł', 5.5, 'zł', 2],
    ['₺45', 45, '₺', 0],
    ['45 ₪', 45, '₪', 0],
    ['1,234円', 1234, '¥', 0],
    ['١٬٢٣٤٫٥٠ ر.س', 1234.5, 'SAR', 2],
    ['१२३', 123, '', 0],
  ])('%j reads as %d', (text, value, symbol, decimals) => {
    expect(parseAmount(text)).toEqual({ value, symbol, decimals });
  });

  it.each([
    '',
    '$',
    '.5',
    '5.',
    '5 apples',
    '12 34',
    'four',
    '1.2.3',
    '$5 $6',
    '50¢',
    '3 pen',
    '9'.repeat(400),
  ])('%j is none', (text) => {
    expect(parseAmount(text)).toBeNull();
  });

  it('add up in cents', () => {
    expect(sumAmounts(['$42', '$18', 'free', '$9.50'])).toEqual({
      value: 69.5,
      symbol: '$',
      decimals: 2,
    });
    expect(sumAmounts(['0.1', '0.2'])).toEqual({ value: 0.3, symbol: '', decimals: 2 });
    expect(sumAmounts(['0.005', '0.005']).value).toBe(0.02);
    expect(sumAmounts(['5', '€3'])).toEqual({ value: 8, symbol: '€', decimals: 0 });
    expect(sumAmounts(['US$1', '$1'])).toEqual({ value: 2, symbol: '', decimals: 0 });
    expect(sumAmounts(['CHF 120.50', '12.-', '5'])).toMatchObject({ value: 137.5, symbol: 'CHF' });
    expect(sumAmounts(['1.200', '85,50']).value).toBe(1285.5);
    expect(sumAmounts(['1.200', '€ 40']).value).toBe(1240);
    expect(sumAmounts(['1.200', '0.50']).value).toBe(1.7);
    expect(sumAmounts([])).toEqual({ value: 0, symbol: '', decimals: 0 });
  });

  it('are read in the phone’s number format', async () => {
    class German extends Intl.NumberFormat {
      constructor(_?: unknown, options?: Intl.NumberFormatOptions) {
        super('de', options);
      }
    }
    vi.stubGlobal('Intl', { ...Intl, NumberFormat: German });
    vi.resetModules();
    const money = await import('./money');
    expect(money.sumAmounts(['1.200', '800']).value).toBe(2000);
    expect(money.parseAmount('$3.499')?.value).toBe(3499);
    const thousand = money.parseAmount('£1000');
    expect(thousand && money.parseAmount(money.formatTotal(thousand))).toEqual(thousand);
    expect(money.parseAmount('1.5')?.value).toBe(1.5);
    vi.unstubAllGlobals();
  });

  it('are written and split as totals', () => {
    const total = { value: -1234.5, symbol: '$', decimals: 2 };
    expect(formatTotal(total, 'en')).toBe('-$1,234.50');
    expect(formatTotal(total, 'de')).toBe('-$1.234,50');
    expect(formatTotal({ ...total, symbol: 'kr' }, 'en')).toBe('-1,234.50\u00a0kr');
    expect(formatTotal({ ...total, symbol: 'CHF' }, 'en')).toBe('-CHF\u00a01,234.50');
    expect(splitTotal({ value: 100, symbol: '€', decimals: 0 }, 3)).toEqual({
      value: 33.33,
      symbol: '€',
      decimals: 2,
    });
    expect(splitTotal(total, 0.5)).toEqual(total);
  });

  it('are distinguished from plain numbers', () => {
    expect(['$5', '5 bucks', '5.00', '5', '5.5', 'five'].map(looksLikeMoney)).toEqual([
      true,
      true,
      true,
      false,
      false,
      false,
    ]);
  });

  it.each([
    ['Milk 2', 'Milk', '2'],
    ['Lunch: $18 (Ann)', 'Lunch (Ann)', '$18'],
    ['Refund -5', 'Refund', '-5'],
    ['Refund - 5', 'Refund', '5'],
    ['Refund - $5', 'Refund', '$5'],
    ['Rent=1 200 eur', 'Rent', '1 200 eur'],
    ['2 x 3 – €4', '2 x 3', '€4'],
    ['Bus 5-€6', 'Bus 5', '€6'],
    ['Golf 2018 - 9200', 'Golf 2018', '9200'],
    ['Bread 45 kr', 'Bread', '45 kr'],
    ['Hotel CHF 120.50', 'Hotel', 'CHF 120.50'],
    ['Tea: 12.-', 'Tea', '12.-'],
  ])('%j ends in one', (line, text, amount) => {
    expect(splitTrailingAmount(line)).toEqual({ text, amount });
  });

  it.each([
    '$42',
    '$ 42',
    '1 200',
    '- 5',
    'Milk',
    'Room4',
    'Rope 20 ft',
    'Plank 30 sek',
    'Invoice 2024-118',
    'Lunch 12:30',
    'Dinner 7-9',
    'Doctor 555-1234',
    'Dentist 020 7946 0958',
    'Vet 01423 555 111',
    'Gym 98451 22331',
    'Milk 2 (a) (b',
    '$5 (tip)',
  ])('%j has no text before one', (line) => {
    expect(splitTrailingAmount(line)).toBeNull();
  });
});
