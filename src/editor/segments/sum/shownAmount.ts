import { type Amount, formatTotal } from '@/model/text/money';

/**
 * An amount as it stands above its total: with the total's decimals, so that the column is one to
 * read down. What isn't plainly a number stays as it was typed.
 *
 *     const [amount] = readAmounts(['$4.5', '$12']);
 *     shownAmount('$4.5', amount, { value: 16.5, symbol: '$', decimals: 2 }) // '$4.50' on an English phone
 */
export function shownAmount(
  typed: string,
  amount: Amount | null | undefined,
  total: Amount,
  locale?: string,
): string {
  if (!amount || total.decimals === 0 || amount.decimals === total.decimals) return typed;
  const isInWords = /[a-z]/i.test(typed.replace(amount.symbol, ''));
  return isInWords ? typed : formatTotal({ ...amount, decimals: total.decimals }, locale);
}
