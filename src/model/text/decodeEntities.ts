import { own } from '@/model/own';

const NAMED: Readonly<Record<string, string>> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: ' ',
  ensp: ' ',
  emsp: ' ',
  thinsp: ' ',
  shy: '',
  zwnj: '',
  ndash: '–',
  mdash: '—',
  minus: '−',
  hellip: '…',
  rsquo: '’',
  lsquo: '‘',
  sbquo: '‚',
  rdquo: '”',
  ldquo: '“',
  bdquo: '„',
  laquo: '«',
  raquo: '»',
  lsaquo: '‹',
  rsaquo: '›',
  prime: '′',
  Prime: '″',
  deg: '°',
  frac12: '½',
  frac13: '⅓',
  frac14: '¼',
  frac18: '⅛',
  frac23: '⅔',
  frac34: '¾',
  sup2: '²',
  sup3: '³',
  ordf: 'ª',
  ordm: 'º',
  times: '×',
  divide: '÷',
  plusmn: '±',
  bull: '•',
  middot: '·',
  rarr: '→',
  sect: '§',
  copy: '©',
  reg: '®',
  trade: '™',
  euro: '€',
  pound: '£',
  yen: '¥',
  cent: '¢',
  iexcl: '¡',
  iquest: '¿',
  szlig: 'ß',
  aelig: 'æ',
  oelig: 'œ',
  oslash: 'ø',
  lstrok: 'ł',
  dstrok: 'đ',
  eth: 'ð',
  thorn: 'þ',
  imath: 'ı',
};

/** Accents by the end of their entity's name: "&aring;" is "a" with a ring. */
const ACCENTS: Readonly<Record<string, string>> = {
  grave: '\u0300',
  acute: '\u0301',
  circ: '\u0302',
  tilde: '\u0303',
  breve: '\u0306',
  dot: '\u0307',
  uml: '\u0308',
  ring: '\u030a',
  dblac: '\u030b',
  caron: '\u030c',
  cedil: '\u0327',
  ogon: '\u0328',
};

const REFERENCE = /&(?:#x([0-9a-f]+)|#(\d+)|([a-z]+\d*));/gi;

/**
 * Decodes the character references in the text of a web page. Unknown ones stay.
 *
 *     decodeEntities('Fish &amp; chips &#127839;') // 'Fish & chips 🍟'
 */
export function decodeEntities(text: string): string {
  if (!text.includes('&')) return text;
  return text.replace(REFERENCE, (reference, hex?: string, decimal?: string, name = '') => {
    if (name) return characterNamed(name) ?? reference;
    const code = hex ? Number.parseInt(hex, 16) : Number(decimal);
    return isCharacter(code) ? String.fromCodePoint(code) : reference;
  });
}

function characterNamed(name: string): string | undefined {
  const letter = name.charAt(0);
  const accent = own(ACCENTS, name.slice(1).toLowerCase());
  if (accent) {
    const character = (letter + accent).normalize('NFC');
    if (character.length === 1) return character;
  }
  const found = own(NAMED, name) ?? own(NAMED, name.toLowerCase());
  return letter === letter.toLowerCase() ? found : found?.toUpperCase();
}

/** Half an emoji is a code, too, but not a character. */
const isCharacter = (code: number) =>
  code >= 1 && code <= 0x10ffff && !(code >= 0xd800 && code <= 0xdfff);
