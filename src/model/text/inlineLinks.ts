// Finds what the user can tap in a text: web and e-mail addresses, phone numbers, street addresses, and codes to
// copy. All patterns have limits, so that no text takes long.

import { type InlineStyle, toSpans } from './inlineMarks';
import { parseAmount } from './money';
import { telUrl } from './phoneUrls';
import { HOUSE_NUMBER_START, STREET_WORDS } from './streets';
import { wordList, wordPattern } from './wordPattern';

export type InlineLink = {
  readonly kind: 'url' | 'email' | 'phone' | 'code' | 'address';
  /** The address that a tap opens. For codes and street addresses, their text. */
  readonly href: string;
};

/** A piece of text with at most one style and one link. */
export type InlineRun = {
  readonly text: string;
  readonly style?: InlineStyle;
  readonly link?: InlineLink;
};

/**
 * What follows 'https://', up to the punctuation of the sentence. A closing parenthesis belongs to the
 * address if it was opened there: 'example.com/Milk_(drink)'.
 */
export const ADDRESS_REST =
  '(?:[^\\s<>"\'()]|\\([^\\s<>"()]{0,200}\\)|\\(|[)\'](?=[\\w/])){2,}(?<![.,;:!?\\](])';
const WEB_ADDRESS = `(?:https?://|www\\.)${ADDRESS_REST}`;
const EMAIL_ADDRESS = '[\\w.%+-]{1,64}@[a-z\\d.-]+\\.[a-z]{2,}';
/**
 * Spaces, but neither line ends nor the tabs of a spreadsheet: the lengths of boards below each other are no phone
 * number.
 */
const SPACES = ' \\u00A0\\u2000-\\u200A\\u202F';
/** Ends before a time of day: in "0171 234567 14:30" the 14 is no part of the number. */
const PHONE_NUMBER = `\\+?\\d[\\d${SPACES}().-]{6,}\\d(?!:?\\d)`;

/** Web and e-mail addresses, and whatever might be a phone number. */
export const LINK_RE = new RegExp(`${WEB_ADDRESS}|${EMAIL_ADDRESS}|${PHONE_NUMBER}`, 'gi');

const STREET_TYPES = [...wordList(STREET_WORDS), 'close', 'square', 'sq'].map(
  (word) => `[${word.charAt(0)}${word.charAt(0).toUpperCase()}]${word.slice(1)}`,
);
const ADDRESS_TAP_RE = new RegExp(
  `${HOUSE_NUMBER_START}\\d+[a-z]?\\s+(?:[A-Z][\\p{L}'’.-]*\\s){1,4}(?:${STREET_TYPES.join('|')})\\b\\.?`,
  'gu',
);

/** Booking codes, serial numbers and the like: capitals with digits, or a long number. */
export const CODE_RE = new RegExp(
  // Not a shift such as 9AM-5PM.
  '\\b(?!\\d\\d?(?:[AP]M)?-\\d\\d?[AP]M\\b)' +
    '(?=[A-Z-]{0,39}\\d)(?=[\\d-]{0,39}[A-Z])[A-Z\\d][A-Z\\d-]{4,38}[A-Z\\d]\\b|\\b\\d{12,30}\\b',
  'g',
);

/** A text without any of these has no links, which saves most searches. */
export const MAY_LINK_RE = /[\d@]|www\.|https?:/i;

/** Splits a text into the pieces to render. Code contains no links. */
export function parseInline(raw: string): readonly InlineRun[] {
  return toSpans(raw).flatMap(({ text, style }) =>
    style === 'code' ? { text, style } : splitLinks({ text, style }),
  );
}

function splitLinks(run: InlineRun): readonly InlineRun[] {
  if (!MAY_LINK_RE.test(run.text)) return [run];
  return linkMatches(run, LINK_RE, readLink)
    .flatMap((part) => linkMatches(part, ADDRESS_TAP_RE, (href) => ({ kind: 'address', href })))
    .flatMap((part) => linkMatches(part, CODE_RE, (href) => ({ kind: 'code', href })));
}

/** Cuts a run at the matches that `link` makes links of. */
function linkMatches(
  run: InlineRun,
  pattern: RegExp,
  link: (found: string, before: string, after: string) => InlineLink | null,
): readonly InlineRun[] {
  if (run.link) return [run];
  const { text } = run;
  const parts: InlineRun[] = [];
  let plainStart = 0;
  for (const { 0: found, index } of text.matchAll(pattern)) {
    const end = index + found.length;
    const before = text.slice(Math.max(index - LABEL_WINDOW, 0), index);
    const made = link(found, before, text.slice(end, end + UNIT_WINDOW));
    if (!made) continue;
    if (index > plainStart) parts.push({ ...run, text: text.slice(plainStart, index) });
    parts.push({ ...run, text: found, link: made });
    plainStart = end;
  }
  if (plainStart === 0) return [run];
  return plainStart < text.length ? [...parts, { ...run, text: text.slice(plainStart) }] : parts;
}

function readLink(found: string, before: string, after: string): InlineLink | null {
  if (/^https?:/i.test(found)) return { kind: 'url', href: found };
  if (/^www\./i.test(found)) return { kind: 'url', href: `https://${found}` };
  if (found.includes('@')) return { kind: 'email', href: `mailto:${found}` };
  // Digits glued to letters or a slash are part of something longer, such as an IBAN or a password.
  if (/\w$|\d\/$/.test(before) || /^-?\w/.test(after) || isTimeOrDate(found)) return null;
  if (isDigitCode(found)) return { kind: 'code', href: found };
  if (isNetworkAddress(found) || isSeries(found) || NUMBERED_RE.test(before)) return null;
  if (DECIMALS_RE.test(found) || isMoney(found, before, after)) return null;
  if (BOARD_RE.test(found) || LENGTH_RE.test(after)) return null;
  const href = telUrl(found);
  const digits = href.replace(/\D/g, '');
  return digits.length < 8 || digits.length > 15 ? null : { kind: 'phone', href };
}

/** Long enough for 'Customer number: '. */
const LABEL_WINDOW = 24;
/** Long enough for ' euros'. */
const UNIT_WINDOW = 8;
/** After one of these words, a number is no phone number. */
const NUMBERED_RE = wordPattern`\b${`account, acct, booking, customer, id, invoice, isbn, meter, nhs, order, ref,
  passport, password, pin, pnr, pw, reference, serial, tax, ticket, tracking, vat, wifi,
  wi-fi`}(?:\s(?:code|id|no|nr|number|password|pw|reading|ref)\b)?\s?[.:#]*\s?$`;

/** '192.168.1.10'. French numbers such as 06.12.34.56.78 have pairs. */
const isNetworkAddress = (text: string): boolean =>
  /^\d{1,3}(?:\.\d{1,3}){3}$/.test(text) && !/^\d\d(?:\.\d\d){3}$/.test(text);

/** '4 8 15 16 23 42', '21-15 15-21 15-12' */
const isSeries = (text: string): boolean =>
  (!text.startsWith('+') && (text.match(/\b\d\b/g) ?? []).length > 1) ||
  /^\d\d?-\d\d?(?:\s\d\d?-\d\d?)+$/.test(text);

/** '48.137154', the coordinate of a place. German numbers such as 030.1234567 begin with a zero. */
const DECIMALS_RE = /^(?!0\d)\d{1,3}\.\d{4,}(?:\s-?\d{1,3}\.\d{4,})?$/;

/** '2400 380 22', the length, width and thickness of a board. No phone number ends in two digits after such groups. */
const BOARD_RE = /^[1-9]\d{2,3} [1-9]\d{2,3} \d\d$/;

/** What follows '1200 1800' in '1200 1800 mm'. */
const LENGTH_RE = /^\s?[mc]m\b/i;

const THOUSANDS_RE = /^[1-9]\d{0,2}(?:[ .]\d{3}){2,}(?:\.\d\d)?$/;

/** '12.500.000', alone in a table. No phone number has such groups. */
const MILLIONS_RE = /^[1-9]\d?(?:\.\d{3}){2,}$/;

/** '12.500.000 €', 'Rp 12 500 000' */
function isMoney(found: string, before: string, after: string): boolean {
  if (MILLIONS_RE.test(found)) return true;
  if (!THOUSANDS_RE.test(found)) return false;
  const unitAhead = /\S+\s?$/.exec(before)?.[0] ?? '';
  const unitBehind = /^\s?[^\s.,;:!?]+/.exec(after)?.[0] ?? '';
  return [unitAhead + found, found + unitBehind].some((text) => parseAmount(text)?.symbol);
}

/** A long number, or a British sort code and account number: '20-33-44 12345678' */
const isDigitCode = (text: string): boolean => /^(?:\d{12,30}|\d\d-\d\d-\d\d\s\d{8})$/.test(text);

const YEAR = '(?:19|20)\\d\\d';
const DATE = '\\d{4}[.-]\\d\\d?[.-]\\d\\d?|\\d\\d?[.-]\\d\\d?[.-]\\d{2,4}';
const TIME = '[0-2]?\\d\\.[0-5]\\d';
const TIMES_AND_DATES_RE = new RegExp(`^(?:(?:${DATE}|${TIME}|${YEAR})(?:[\\s-]+|$))+$`);
const FULL_DATE_RE = new RegExp(
  `\\b(?:${YEAR}[.-]\\d\\d?[.-]\\d\\d?|\\d\\d?[.-]\\d\\d?[.-]${YEAR})\\b`,
);

/** "5.3.2026 9.30", "09.00-17.00" and "2024-2026" have as many digits as a phone number. */
const isTimeOrDate = (digits: string) =>
  TIMES_AND_DATES_RE.test(digits) || FULL_DATE_RE.test(digits);

/** Opens the phone's maps at a street address. */
export function mapsHref(address: string): string {
  return `geo:0,0?q=${encodeURIComponent(address.replace(/\s+/g, ' ').trim())}`;
}
