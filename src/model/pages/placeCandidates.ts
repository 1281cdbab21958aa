import { isListSegment } from '@/model/kinds';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData, Segment } from '@/model/records';
import { itemKey } from '@/model/rows/listTools';
import { visibleText } from '@/model/text/inlineMarks';
import { readMark } from '@/model/text/listMarks';
import { NEVER_IN_A_STREET_NAME, NOT_A_STREET_WORDS, STREET_WORDS } from '@/model/text/streets';
import { atStart, wordPattern } from '@/model/text/wordPattern';
import { findWhen } from '@/model/time/readWhen';
import { splitTimeLabel } from '@/model/time/timeLabels';
import { pageBlocks } from './pages';

export const MAX_SCAN = 20;
const MOST_WORDS = 7;
const LONGEST = 60;

/** A line that begins with one of these is something to do. */
const ERRAND = atStart(`
  buy, get, call, ring, text, email, ask, tell, book, pay, pick, drop, take, bring, send, check, find,
  order, return, write, finish, start, plan, try, watch, read, remember, need, make, do, clean, fix,
  wash, feed, walk
`);

const HOUSE_NUMBER_RE = /^\d+[a-z]?\s+(?=\S)/i;
const CAPITAL_RE = /^\p{Lu}/u;
/** A street word, with at most three others before it: 'king st' */
const STREET = wordPattern`^(?!${NOT_A_STREET_WORDS})(?:(?!${NEVER_IN_A_STREET_NAME})\S+\s+){0,3}${STREET_WORDS}`;

/** '12 King St' and '12 king st' are addresses, '6 eggs' and '2 litres milk' are none. */
function isAddress(line: string): boolean {
  const number = HOUSE_NUMBER_RE.exec(line)?.[0];
  if (!number) return false;
  const rest = line.slice(number.length);
  return CAPITAL_RE.test(rest) || STREET.test(rest);
}

/** 'Friday: Belém Tower' and '9:00 Belém Tower', but a Sunday Market has its name from its day. */
function withoutTime(line: string): string {
  const found = splitTimeLabel(line);
  const isApart = found?.kind !== 'day' || /^\s*[-–—:|·]/.test(line.slice(found.label.length));
  return found && isApart ? found.text : line;
}

/** 'Friday', or 'Meet Anna at the station 18:00' */
function isAppointment(name: string): boolean {
  const { days, times } = findWhen(name);
  return times.length > 0 || days.some(({ start, end }) => end - start === name.length);
}

/** What follows the name of a place in its line. */
const REMARK_RE = /\s[-–—]\s|:\s|\s\(/;
const REMARK_OR_COMMA_RE = /\s[-–—]\s|:\s|\s\(|,\s/;

/**
 * The part of a line that could name a place.
 *
 *     placeName('- Café Rosa – great coffee') // 'Café Rosa'
 */
export function placeName(line: string): string {
  const shown = visibleText(line).trim();
  const text = withoutTime(readMark(shown)?.text ?? shown);
  const [name = ''] = text.split(isAddress(text) ? REMARK_RE : REMARK_OR_COMMA_RE, 1);
  return name
    .trim()
    .replace(/[.!?]+$/, '')
    .trim();
}

export function looksLikePlace(name: string): boolean {
  const words = name.split(/\s+/).filter(Boolean);
  if (words.length === 0 || words.length > MOST_WORDS || name.length > LONGEST) return false;
  if (ERRAND.test(name) || isAppointment(name)) return false;
  return isAddress(name) || words.some((word) => word.length > 1 && CAPITAL_RE.test(word));
}

function textLines(segment: Segment): readonly string[] {
  if (isListSegment(segment)) return segment.items.map((item) => item.text);
  return segment.type === 'text' ? segment.text.split('\n') : [];
}

const namesIn = perRecord((block: Block): readonly string[] =>
  block.segments.flatMap(textLines).map(placeName).filter(looksLikePlace),
);

const placesIn = perRecord((block: Block): readonly string[] =>
  block.segments.flatMap((segment) => (segment.type === 'location' ? itemKey(segment.name) : [])),
);

/** The names on a page that could be places and aren't on its map yet. */
export function placeCandidates(data: NoteData, pageId: string): readonly string[] {
  const blocks = pageBlocks(data, pageId);
  const known = new Set(blocks.flatMap(placesIn));
  const found = new Map<string, string>();
  for (const name of blocks.flatMap(namesIn)) {
    const key = itemKey(name);
    if (key && !known.has(key) && !found.has(key)) found.set(key, name);
  }
  return [...found.values()].slice(0, MAX_SCAN);
}
