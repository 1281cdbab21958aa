import { currencySymbol } from '@/model/text/currencies';
import type { SerialKind } from './excelSerial';
import { attribute, readXml } from './readXml';

/** An amount of money, which a cell holds as a bare number. */
type Money = { readonly symbol: string; readonly decimals: number };
/** A number such as that of an article, which begins with zeros. */
type Digits = { readonly digits: number };
export type CellKind = SerialKind | 'percent' | Money | Digits | undefined;

const idOf = attribute('numFmtId');
const codeOf = attribute('formatCode');

/** Quoted words, conditions in brackets and single letters after a backslash. */
const LITERAL = /"[^"]*"|\[[^\]]*\]|\\./g;
const HOURS_IN_ALL = /\[h+\]/;
const TIME = /h|(?:^|[^a-z])(?:mm:|:mm|ss)/;

/** How each cell style of a workbook shows a number: as a date, a time, a percentage or money. */
export function cellKinds(styles: string): readonly CellKind[] {
  const formats = new Map<number, string>();
  const kinds: CellKind[] = [];
  let inCells = false;
  readXml(styles, {
    open: (name, attributes) => {
      if (name === 'cellXfs') inCells = true;
      const id = Number(idOf(attributes) ?? 0);
      if (name === 'numFmt') formats.set(id, codeOf(attributes) ?? '');
      else if (inCells && name === 'xf') kinds.push(kindOf(id, formats.get(id)));
    },
    close: (name) => {
      if (name === 'cellXfs') inCells = false;
    },
  });
  return kinds;
}

function kindOf(id: number, written: string | undefined): CellKind {
  const format = written?.toLowerCase();
  if (id === 9 || id === 10) return 'percent';
  if (id === 46 || (format && HOURS_IN_ALL.test(format))) return 'duration';
  if ((id >= 18 && id <= 21) || (id >= 45 && id <= 47)) return 'time';
  if (id >= 14 && id <= 17) return 'date';
  if (id === 22) return 'datetime';
  const code = format?.replace(LITERAL, ' ') ?? '';
  const hasTime = TIME.test(code);
  if (/[dy]/.test(code)) return hasTime ? 'datetime' : 'date';
  if (hasTime) return 'time';
  if (/^00+$/.test(code)) return { digits: code.length };
  return code.includes('%') ? 'percent' : moneyOf(written ?? '');
}

/** The currency in '#,##0.00 "€"', '[$CHF-807] #,##0' and '$#,##0'. */
const CURRENCY = /\[\$([^\]-]+)[^\]]*\]|"([^"]+)"|(\p{Sc})/gu;

function moneyOf(format: string): Money | undefined {
  const [positive = ''] = format.split(';');
  for (const [, ...found] of positive.matchAll(CURRENCY)) {
    const symbol = currencySymbol(found.find(Boolean)?.trim() ?? '');
    if (symbol) return { symbol, decimals: /\.(0+)/.exec(positive)?.[1]?.length ?? 0 };
  }
  return undefined;
}
