import { own } from '@/model/own';

const NAMED: Readonly<Record<string, string>> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: ' ',
  ndash: '–',
  mdash: '—',
  hellip: '…',
  rsquo: '’',
  lsquo: '‘',
  rdquo: '”',
  ldquo: '“',
  deg: '°',
  frac12: '½',
  frac14: '¼',
  frac34: '¾',
  times: '×',
  copy: '©',
  eacute: 'é',
};

const REFERENCE = /&(?:#x([0-9a-f]+)|#(\d+)|([a-z]+\d*));/gi;

/**
 * Puts the characters into a web page's text that it writes as references. An unknown one stays.
 *
 *     decodeEntities('Fish &amp; chips &#127839;') // 'Fish & chips 🍟'
 */
export function decodeEntities(text: string): string {
  return text.replace(REFERENCE, (reference, hex?: string, decimal?: string, name = '') => {
    if (name) return own(NAMED, name.toLowerCase()) ?? reference;
    const code = hex ? Number.parseInt(hex, 16) : Number(decimal);
    return isCharacter(code) ? String.fromCodePoint(code) : reference;
  });
}

/** Half an emoji is a code too, but no character. */
const isCharacter = (code: number) =>
  code >= 1 && code <= 0x10ffff && !(code >= 0xd800 && code <= 0xdfff);
