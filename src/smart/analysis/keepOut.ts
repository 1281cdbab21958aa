// What must never become a list: web addresses, code, street addresses and letters.

import { readMark } from '@/model/text/listMarks';
import { NEVER_IN_A_STREET_NAME, NOT_A_STREET_WORDS, STREET_WORDS } from '@/model/text/streets';
import { anywhere, atStart, wholly, wordPattern } from '@/model/text/wordPattern';
import {
  CODE_WORDS,
  FAREWELLS,
  GREETINGS,
  SONG_PARTS,
  VERSE_TITLES,
} from '@/smart/vocabulary/keepOut';
import { IMPERATIVE_RE, kindForLabel } from './listKind';
import { linesOf } from './textShape';

const WEB_RE = /https?:\/\/|www\.|`/i;

/** Whether a text holds a web address, an e-mail address or a piece of code in backticks. */
function holdsWebOrCode(text: string): boolean {
  return WEB_RE.test(text) || (text.includes('@') && text.split(/\s+/).some(isEmailLike));
}

function isEmailLike(word: string): boolean {
  const at = word.indexOf('@', 1);
  const dot = at < 0 ? -1 : word.indexOf('.', at + 2);
  return dot > 0 && dot < word.length - 1;
}

/** '12 main st', '4b The Esplanade'; not '2 pizzas on the way home', nor the minutes in '10:30 Hill Street'. */
const LOOSE_ADDRESS_RE = wordPattern`(?<!\d[:.])\b\d{1,6}[a-z]?[ \t]+(?!${NOT_A_STREET_WORDS})(?:(?!${NEVER_IN_A_STREET_NAME})[\p{L}'\u2019.-]{1,40}[ \t]+){1,4}?${STREET_WORDS}`;

const POSTCODE_LINE_RES = [
  /^(?:[A-Z]{1,2}-)?\d{4,5}\s+\p{Lu}\p{Ll}/u, // 10115 Berlin
  /\p{L},?\s+[A-Z]{2,3}\s+\d{4,5}(?:-\d{4})?$/u, // Austin, TX 78701
  /(?:^|\s)[A-Z]{1,2}\d[A-Z\d]?\s?\d[A-Z]{2}$/, // London SW1A 2AA
  /(?:^|\s)[A-Z]\d[A-Z]\s?\d[A-Z]\d$/, // Ottawa K1A 0B1
];
const ENVELOPE_LINES = 7;

/** Lines of an address: the postcode is in the last one, or above the country. */
const isPostalAddress = (lines: readonly string[]) =>
  lines.length >= 2 &&
  lines.length <= ENVELOPE_LINES &&
  lines.slice(-2).some((line) => POSTCODE_LINE_RES.some((pattern) => pattern.test(line)));

const CODE_SIGN_RE =
  /[{}\\]|=>|[=!]==|\w\(.*\)|<\/?\w+>|;$|\w_\w|^(?:\/\/|#!|\$\s|(?:let|var) \w+ =|SELECT .* FROM )/;
const CODE_WORD_RE = atStart(CODE_WORDS);

const CODE_OPENER_RE = /^(?:def|class|function) ?\w*[(:{]/;

/** Whether the text begins with a definition, or most lines look like code or commands. */
export const isCode = (lines: readonly string[]) =>
  CODE_OPENER_RE.test(lines[0] ?? '') ||
  lines.filter((line) => CODE_SIGN_RE.test(line) || CODE_WORD_RE.test(line)).length * 2 >
    lines.length;

/** Whether a text must stay as it was typed, except for bold words. */
export function isKeptAsTyped(text: string): boolean {
  if (holdsWebOrCode(text) || (/\d/.test(text) && LOOSE_ADDRESS_RE.test(text))) return true;
  const lines = linesOf(text);
  if (MESSAGE_RE.test(text) || isOutline(text, lines)) return true;
  return isPostalAddress(lines) || isCode(lines) || isSong(lines);
}

const INDENT_RE = /^[ \t]*/;
const TAB = '    ';
/** One space more is a slip. */
const NEXT_LEVEL = 2;

/** Whether it is the mark of a lower level of a list. Word processors copy it with a tab behind it, and no indent. */
export const isLowerLevel = (mark: string) => /^(?:[o§]|[ivx]+[.)])$/.test(mark);

const isLowerPoint = (line: string) => {
  const [mark = '', ...point] = line.split('\t');
  return point.length > 0 && isLowerLevel(mark);
};

/**
 * Whether points stand below other points, further in. A list has one level only, so it would lose what belongs to
 * what. Things to do or to buy become a checklist all the same, because they are there to be ticked.
 */
function isOutline(text: string, lines: readonly string[]): boolean {
  if (lines.some(isLowerPoint)) return true;
  if (!/\n[ \t]/.test(text) || kindForLabel(lines[0] ?? '') === 'checklist') return false;
  let above = Number.POSITIVE_INFINITY;
  for (const line of text.split('\n').filter((each) => each.trim() !== '')) {
    const mark = readMark(line.trim());
    const isPoint = mark !== null && mark.kind !== 'checklist';
    const indent = (INDENT_RE.exec(line)?.[0] ?? '').replaceAll('\t', TAB).length;
    if (isPoint && indent >= above + NEXT_LEVEL) return true;
    above = isPoint ? indent : Number.POSITIVE_INFINITY;
  }
  return false;
}

/** Messages copied from a chat: '[04/01/2027, 09:12] Mum: can you get milk' */
const MESSAGE_RE = /^\[\d\d?[/.]\d\d?[/.]\d{2,4},? \d\d?[:.]\d\d/;

const SONG_PART_RE = wholly(SONG_PARTS);
const VERSE_TITLE_RE = anywhere(VERSE_TITLES);

/** 'Am F C/G Dsus4' */
const CHORDS_RE =
  /^(?:[A-G][#b]?(?:m|maj|min|dim|aug|sus|add)?\d{0,2}(?:\/[A-G][#b]?)?(?:\s+|$)){3,}$/;

/** 'Give me the rain'. Only 'remind me' is a task. */
const ASKS_FOR_ME_RE = /^(?!remind)\p{L}+\sme\b/iu;

/**
 * Whether it is a song or a poem: it has chords, a line such as 'Chorus', a title such as 'Haiku for Ben', or most lines
 * ask for something.
 */
export const isSong = (lines: readonly string[]) =>
  lines.length >= 3 &&
  (lines.filter((line) => ASKS_FOR_ME_RE.test(line)).length * 2 > lines.length ||
    lines.some((line) => SONG_PART_RE.test(line.replace(/:$/, '')) || CHORDS_RE.test(line)) ||
    (VERSE_TITLE_RE.test(lines[0] ?? '') && !IMPERATIVE_RE.test(lines[0] ?? '')));

const GREETING_RE = atStart(GREETINGS);
const LETTER_LINE_RE = atStart(`${GREETINGS}, ${FAREWELLS}`);

/** 'Hi Sam' */
export const isGreeting = (line: string) => GREETING_RE.test(line);

/** A greeting above or a farewell below. */
export const isLetter = (lines: readonly string[]) =>
  [lines[0], ...lines.slice(-2)].some((line = '') => LETTER_LINE_RE.test(line));
