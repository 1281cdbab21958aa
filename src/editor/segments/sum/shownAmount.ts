import { type Amount, formatTotal, parseAmount } from '@/model/text/money';

/**
 * An amount as it stands above its total: with the total's decimals, so that the column is one to
 * read down. What isn't plainly a number stays as it was typed.
 *
 *     shownAmount('$4.5', { value: 16.5, symbol: '$', decimals: 2 }) // '$4.50' on an English phone
 */
export function shownAmount(typed: string, total: Amount, locale?: string): string {
  const amount = parseAmount(typed);
  if (!amount || total.decimals === 0 || amount.decimals === total.decimals) return typed;
  const isInWords = /[a-z]/i.test(typed.replace(amount.symbol, ''));
  return isInWords ? typed : formatTotal({ ...amount, decimals: total.decimals }, locale);
}
