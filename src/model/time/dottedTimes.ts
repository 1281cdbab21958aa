// Danish, Finnish and Indonesian phones, among others, write half past six in the evening as 18.30.

let locale: string | undefined;
let writesDots: boolean | undefined;

/** The phone's language and region, kept here for every text in which times are found. */
export function setTimeLocale(tag: string): void {
  if (tag !== locale) writesDots = undefined;
  locale = tag;
}

/** Making a formatter takes long, and most texts hold no such number. */
function phoneWritesDots(): boolean {
  writesDots ??= /\d\.\d/.test(
    new Intl.DateTimeFormat(locale, { hour: 'numeric', minute: '2-digit' }).format(0),
  );
  return writesDots;
}

/** No part of a date or a longer number, and no price or measure. */
const DOTTED_RE =
  /(?<![\d.,:/]|[$€£]\s?)([01]?\d|2[0-3])\.([0-5]\d)(?![\d:/]|[.,]\d|\s?(?:[$€£%]|(?:kr|eur|km|kg|m|l)\b))/gi;

/**
 * The text with a colon in each time that the phone would write with a dot. Nothing changes its place.
 *
 *     withColons('Sauna 18.30') // 'Sauna 18:30' in Finland, and anywhere else 'Sauna 18.30'
 */
export function withColons(text: string): string {
  if (!/\d\.\d\d/.test(text) || !phoneWritesDots()) return text;
  return text.replace(DOTTED_RE, '$1:$2');
}
