const REFERENCE = /&(?:#x([0-9a-f]+)|#(\d+)|([a-z]+\d*));/gi;

const NAMED = new Map([
  ['amp', '&'],
  ['lt', '<'],
  ['gt', '>'],
  ['quot', '"'],
  ['apos', "'"],
  ['nbsp', ' '],
  ['ndash', '–'],
  ['mdash', '—'],
  ['hellip', '…'],
  ['rsquo', '’'],
  ['lsquo', '‘'],
  ['rdquo', '”'],
  ['ldquo', '“'],
  ['deg', '°'],
  ['frac12', '½'],
  ['frac14', '¼'],
  ['frac34', '¾'],
  ['times', '×'],
  ['copy', '©'],
  ['eacute', 'é'],
]);

/** Puts characters in place of their references: "&amp;", "&#38;" and "&#x26;" are all "&". */
export function decodeEntities(text: string): string {
  if (!text.includes('&')) return text;
  return text.replace(REFERENCE, (whole, hex?: string, decimal?: string, name?: string) =>
    name ? (NAMED.get(name.toLowerCase()) ?? whole) : (character(hex, decimal) ?? whole),
  );
}

function character(hex = '', decimal = ''): string | undefined {
  const code = hex ? Number.parseInt(hex, 16) : Number.parseInt(decimal, 10);
  const isHalf = code >= 0xd800 && code < 0xe000;
  return code > 0 && code < 0x110000 && !isHalf ? String.fromCodePoint(code) : undefined;
}
