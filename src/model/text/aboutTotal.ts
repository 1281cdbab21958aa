import type { SumRow } from '@/model/records';
import { visibleText } from './inlineMarks';
import { holdsMoney, readAmounts, uncounted } from './money';

/**
 * The remark beside a sum's total: the amounts it leaves out because they can't be read, and the currencies
 * it adds up as if they were one. Usually empty.
 *
 *     aboutTotal([{ text: 'Taxi', amount: '2 x 30' }]) // 'Not in the total: Taxi 2 x 30'
 */
export function aboutTotal(rows: readonly Pick<SumRow, 'text' | 'amount'>[]): string {
  const left = rows.filter(({ text, amount }) =>
    amount.trim() === '' ? holdsMoney(visibleText(text)) : uncounted([amount]).length > 0,
  );
  const named = left.map(({ text, amount }) =>
    `${visibleText(text).trim()} ${amount.trim()}`.trim(),
  );
  const currencies = currenciesIn(rows.map(({ amount }) => amount));
  return [
    ...(currencies.length > 1 ? [`Added up without exchange: ${currencies.join(', ')}`] : []),
    ...(named.length > 0 ? [`Not in the total: ${named.join(', ')}`] : []),
  ].join('. ');
}

function currenciesIn(amounts: readonly string[]): readonly string[] {
  const symbols = readAmounts(amounts).map((amount) => amount?.symbol ?? '');
  return [...new Set(symbols.filter(Boolean).map((symbol) => symbol.replace(/^US\$$/, '$')))];
}
