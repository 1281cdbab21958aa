import { own } from '@/model/own';

// The symbols shown beside a total, each with the words people type for it beside an amount. Words match in
// any case, except those in capitals: in small letters they mean something else ("3 pen").

/** Symbols that stand before the number. */
const BEFORE: Readonly<Record<string, string>> = {
  '€': 'eur euro euros ευρώ евро',
  '£': 'gbp quid pound pounds',
  $: 'buck bucks dollar dollars aud usd nzd',
  R$: 'brl real reais',
  '¥': 'jpy cny rmb yen yuan 円 元',
  '₩': 'krw won 원',
  '₹': 'inr',
  '₽': 'rub ruble rubles rouble roubles р руб рублей',
  '₴': 'uah грн',
  '₺': 'tl lira TRY',
  '₪': 'ils nis shekel shekels שח ש"ח ש״ח',
  '₫': 'vnd dong đ đồng',
  '฿': 'thb baht บาท',
  '₱': 'php',
  '₦': 'ngn naira',
  '₸': 'kzt тг тенге',
  CHF: 'chf fr sfr franken',
  R: 'zar r rand',
  RM: 'myr rm ringgit',
  Rp: 'idr rp rupiah',
  Rs: 'rs rupee rupees',
  KSh: 'kes ksh',
  'S/': 'PEN s/ sol soles',
  Bs: 'BOB bs',
  AED: 'aed د.إ درهم',
  EGP: 'egp ج.م جنيه',
  SAR: 'sar ر.س ريال',
};

/** Symbols that stand after the number. */
const AFTER: Readonly<Record<string, string>> = {
  kr: 'kr krone kroner krona kronor krónur sek nok dkk isk',
  zł: 'pln zł zl złoty złote złotych zloty',
  Kč: 'czk kč kc koruna koruny korun',
  Ft: 'huf ft forint',
  lei: 'ron lei leu',
  лв: 'bgn лв lv leva',
  din: 'rsd din dinara дин',
  pesos: 'peso pesos',
  francs: 'franc francs fcfa',
  dirhams: 'dh dhs dirham dirhams',
};

/** The codes of all other currencies, which are their own symbols. */
const CODES =
  `AFN AMD AOA ARS AWG AZN BBD BDT BHD BIF BMD BND BSD BTN BWP BYN BZD CAD CDF CLP CRC CVE
  DJF DOP DZD ERN ETB FJD FKP GHS GIP GMD GNF GTQ GYD HKD HNL HTG IQD IRR JMD JOD KHR KMF KPW KWD KYD
  LBP LKR LRD LSL LYD MDL MGA MKD MMK MNT MRU MUR MVR MWK MXN MZN NIO NPR OMR PAB PGK PKR PYG QAR RWF
  SBD SCR SDG SGD SHP SLE SRD SSP SVC SYP SZL TJS TMT TND TTD TWD TZS UGX UYU UZS VES VUV WST XAF XCD
  XOF XPF YER ZMW`.split(/\s+/);
const CODES_AND_WORDS = 'ALL ANG BAM COP CUP GEL KGS LAK MAD MOP NAD SOS STN TOP'.split(' ');

const SYMBOLS = new Map<string, string>([
  ...Object.entries({ ...BEFORE, ...AFTER }).flatMap(([symbol, words]) =>
    words.split(' ').map((word): [string, string] => [word, symbol]),
  ),
  ...CODES.map((code): [string, string] => [code.toLowerCase(), code]),
  ...CODES_AND_WORDS.map((code): [string, string] => [code, code]),
]);

/**
 * The symbol of a currency as typed; undefined for any other word.
 *
 *     currencySymbol('Quid') // '£'
 *     currencySymbol('NZ$') // 'NZ$'
 */
export function currencySymbol(typed: string): string | undefined {
  if (typed === '¢') return undefined; // 50 ¢ must not be added up as 50 whole dollars.
  if (/\p{Sc}$/u.test(typed)) return typed;
  const word = typed.replace(/\.$/, '');
  return SYMBOLS.get(word.toLowerCase()) ?? SYMBOLS.get(word);
}

/** withSymbol('kr', '45') // '45 kr', and 'CHF 45', and '€45' */
export function withSymbol(symbol: string, number: string): string {
  if (own(AFTER, symbol)) return `${number}\u00a0${symbol}`;
  return /\p{L}$/u.test(symbol) ? `${symbol}\u00a0${number}` : symbol + number;
}
