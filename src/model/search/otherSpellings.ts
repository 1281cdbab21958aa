import { parseAmount } from '@/model/text/money';

/** Not a part of a date or of an invoice's number. */
const NUMBER_RE = /(?<![\w.,/-])[1-9][\d.,]{0,20}\d(?![\w/-])/g;

/**
 * A query with its amounts written in other ways, as a bank statement and an invoice differ. Empty when there are none.
 *
 *     otherSpellings('rent 1240.50') // ['rent 1,240.50', 'rent 1.240,50', 'rent 1240,50']
 */
export function otherSpellings(query: string): readonly string[] {
  const spelled = SPELLINGS.map((spell) => query.replace(NUMBER_RE, (number) => spell(number)));
  return [...new Set(spelled)].filter((other) => other !== query);
}

/** Writes an amount with these separators, and leaves other numbers as they are. */
const spellWith = (group: string, mark: string) => (number: string) => {
  const amount = parseAmount(number);
  if (!amount || amount.decimals > 2) return number;
  const [whole = '', cents] = amount.value.toFixed(amount.decimals).split('.');
  const grouped = whole.replace(/\B(?=(?:\d{3})+$)/g, group);
  return cents ? grouped + mark + cents : grouped;
};

const SPELLINGS = [
  spellWith(',', '.'),
  spellWith('.', ','),
  spellWith('', '.'),
  spellWith('', ','),
];
