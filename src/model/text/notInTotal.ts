import type { SumRow } from '@/model/records';
import { visibleText } from './inlineMarks';
import { holdsMoney, uncounted } from './money';

/**
 * Says which rows of a sum its total leaves out, though a number stands in them. Empty when it has all.
 *
 *     notInTotal([{ text: 'Taxi', amount: '2 x 30' }]) // 'Not in the total: Taxi 2 x 30'
 */
export function notInTotal(rows: readonly Pick<SumRow, 'text' | 'amount'>[]): string {
  const left = rows.filter(({ text, amount }) =>
    amount.trim() === '' ? holdsMoney(visibleText(text)) : uncounted([amount]).length > 0,
  );
  const named = left.map(({ text, amount }) =>
    `${visibleText(text).trim()} ${amount.trim()}`.trim(),
  );
  return named.length > 0 ? `Not in the total: ${named.join(', ')}` : '';
}
