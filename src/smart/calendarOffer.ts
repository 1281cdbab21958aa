// A line that names a day and a time, such as "Dentist on Friday at 3pm", may belong in a calendar.

import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, Segment } from '@/model/records';
import { capitalise } from '@/model/text/capitalise';
import { visibleText } from '@/model/text/inlineMarks';
import { dayKeyFor, daysBetween } from '@/model/time/dayKey';
import { beginningOf, findWhen, readWhen, type WhenWords } from '@/model/time/readWhen';
import { sentenceStarts } from './analysis/textShape';

export type CalendarOffer = {
  /** Identifies the note and the line, so that each line gets its own offer. */
  readonly key: string;
  readonly title: string;
  readonly start: Date;
  readonly end: Date;
};

const HOUR = 3_600_000;

/**
 * The day from which "tomorrow" counts, unless a text has its own. The notes of a copied page keep the day of the
 * original, but count from the day of the copy. A single day between the two may only be another time zone: it was
 * still Friday evening in New York when the note was written, and Saturday here.
 */
function writtenDay({ pageId, dayKey, createdAt }: Block): DayKey {
  const created = dayKeyFor(createdAt);
  return pageId && daysBetween(dayKey, created) > 1 ? created : dayKey;
}

/** The first line of a note that can still go into a calendar. */
export function calendarOffer(
  block: Block,
  now: Date,
  dismissed: readonly string[],
): CalendarOffer | null {
  for (const { key, line, title, writtenOn } of datedLines(block)) {
    const when = readWhen(line, writtenOn ?? writtenDay(block));
    const start = when.day && beginningOf(when, when.day);
    if (start && start > now && !dismissed.includes(key)) {
      return { key, title, start, end: new Date(start.getTime() + HOUR) };
    }
  }
  return null;
}

type Line = { readonly line: string; readonly writtenOn?: DayKey | undefined };
type DatedLine = Line & { readonly key: string; readonly title: string };

const datedLines = perRecord(({ id, movedTo, segments }: Block): readonly DatedLine[] =>
  movedTo
    ? []
    : segments.flatMap(datableLines).flatMap(({ line, writtenOn }) => {
        const whole = readWords(line);
        if (!isDated(whole)) return [];
        const event = eventIn(whole);
        const title = eventTitle(event);
        return title ? [{ key: `${id}:${line.trim()}`, line: event.text, title, writtenOn }] : [];
      }),
);

/** A line or a part of one, with its words for days and times. To find these takes the longest, so do it once. */
type Words = { readonly text: string; readonly when: WhenWords };

const readWords = (text: string): Words => ({ text, when: findWhen(text) });

const isDated = ({ when }: Words) => when.times.length > 0 && when.days.length > 0;

const JOINT_RE = /[,;]\s|\s(?:and|then|&)\s/i;

function firstEvent(texts: readonly string[]): Words | undefined {
  for (const text of texts) {
    const words = readWords(text);
    if (isDated(words) && eventTitle(words) !== '') return words;
  }
  return undefined;
}

/**
 * The first sentence with a day and a time, or else the whole line. If it has several times, its first part with a day:
 * 'report by 3pm, dentist tomorrow 6pm'
 */
function eventIn(line: Words): Words {
  const starts = [0, ...sentenceStarts(line.text)];
  const sentences = starts.map((start, index) => line.text.slice(start, starts[index + 1]));
  const sentence = (sentences.length > 1 && firstEvent(sentences)) || line;
  if (sentence.when.times.length < 2) return sentence;
  return firstEvent(sentence.text.split(JOINT_RE)) ?? sentence;
}

function datableLines(segment: Segment): readonly Line[] {
  if (segment.type === 'text') {
    const { text, writtenOn } = segment;
    return visibleText(text)
      .split('\n')
      .map((line) => ({ line, writtenOn }));
  }
  const isList = segment.type === 'bullets' || segment.type === 'numbered';
  return isList
    ? segment.items.map(({ text, writtenOn }) => ({ line: visibleText(text), writtenOn }))
    : [];
}

/** Marks the place of a removed day or time. */
const CUT = '\0';
const AFTER_CUT_RE = /\0\s+(?:morning|afternoon|evening|night)\b/gi;
/** Words and signs that belong to the removed day or time: 'on Friday', 'Thu–Fri' */
const BEFORE_CUT_RE =
  /(?:\b(?:about|after|and|around|at|before|between|by|every|for|from|instead of|is|not|now|on|or|since|till?|to|until|was)\s+|@\s*|(?<=\0\s*)[-–—/&]\s*)+(?=\0)/gi;
const LEFT_OVER_RE =
  /\b(?:at|on|this|next|by|from|for)(?=\s*[,.;:]|\s*-(?!\w)|\s*$|\s+(?:at|on)\b)|\([\s,;:–—-]*\)/gi;
const DOUBLE_MARKS_RE = /([,;:.!?–—-])(?:\s+[,;:.!?–—-](?!\w))+/g;
const OPENING_RE = /^\s*(?:(?:at|on)\s+)?(?:[\s,;:–—-]|[.!?]+(?=\s|$))*/i;
const ENDING_RE = /[\s.,;:–—-]+$/;

/**
 * The title of an event: the line without its day and time.
 *
 *     eventTitle(readWords('Friday 3pm - dentist')) // 'Dentist'
 */
function eventTitle({ text: line, when: { days, times } }: Words): string {
  const when = [...days, ...times].toSorted((a, b) => b.start - a.start);
  const rest = when.reduce(
    (text, { start, end }) => `${text.slice(0, start)}${CUT}${text.slice(end)}`,
    line,
  );
  const title = rest
    .replace(AFTER_CUT_RE, CUT)
    .replace(BEFORE_CUT_RE, '')
    .replaceAll(CUT, ' ')
    .replace(LEFT_OVER_RE, ' ')
    .replace(DOUBLE_MARKS_RE, '$1')
    .replace(OPENING_RE, '')
    .replace(ENDING_RE, '')
    .replace(/\s+(?=[,;:.!?]+(?:\s|$))/g, '')
    .replace(/\s+/g, ' ');
  return capitalise(title);
}
