import type { ClockTime } from './clockTime';

/** One side of a label. */
export type ClockLabelPart =
  /** Whether the half of the day is known: from am or pm, noon, midnight, or an hour of the 24-hour clock. */
  | { readonly marked: true; readonly time: ClockTime }
  /** May be in the morning or the evening. An hour without minutes has no time yet. */
  | {
      readonly marked: false;
      readonly time: ClockTime | null;
      readonly hour12: number;
      readonly minutes: number;
    };

export type ClockLabelParse = {
  readonly start: ClockLabelPart;
  readonly end?: ClockLabelPart;
  /** The dash typed between the two. */
  readonly dash?: string;
};

const MARKED = /^(\d{1,2})(?:[.:]?(\d{2}))?\s?(am|pm|a\.m\.|p\.m\.)$/i;
const CLOCK = /^(\d{1,2})[.:](\d{2})$/;
/** German: '14:30 Uhr', '20 Uhr' */
const UHR = /^(\d{1,2})(?:[.:](\d{2}))?\sUhr$/i;
const BARE_HOUR = /^\d{1,2}$/;
const LATE_HOUR = /^(?:1[3-9]|2[0-3])$/;
const NOON = /^(?:12\s)?(?:noon|midday)$/i;
const MIDNIGHT = /^(?:12\s)?midnight$/i;
const DASHES = /[-–—]/;

const marked = (hours: number, minutes: number): ClockLabelPart => ({
  marked: true,
  time: { hours, minutes },
});

function readSide(typed: string, strict: boolean): ClockLabelPart | null {
  const text = typed.trim();
  if (NOON.test(text)) return marked(12, 0);
  if (MIDNIGHT.test(text)) return marked(0, 0);

  const withHalf = MARKED.exec(text);
  if (withHalf) {
    const hour = Number(withHalf[1]);
    const minutes = Number(withHalf[2] ?? 0);
    if (hour < 1 || hour > 12 || minutes > 59) return null;
    return marked((hour % 12) + (withHalf[3]?.toLowerCase().startsWith('p') ? 12 : 0), minutes);
  }

  const [, hour24, minutes24 = 0] = UHR.exec(text) ?? [];
  if (hour24 && Number(hour24) < 24 && Number(minutes24) < 60) {
    return marked(Number(hour24), Number(minutes24));
  }

  const clock = CLOCK.exec(text);
  if (clock) {
    const hours = Number(clock[1]);
    const minutes = Number(clock[2]);
    if (hours > 23 || minutes > 59) return null;
    const twoDigits = clock[1]?.length === 2;
    const on24Hours = hours === 0 || hours > 12 || (twoDigits && (strict || text.startsWith('0')));
    if (on24Hours) return marked(hours, minutes);
    return { marked: false, time: { hours, minutes }, hour12: hours, minutes };
  }

  const hour = BARE_HOUR.test(text) ? Number(text) : 0;
  return hour >= 1 && hour <= 12 ? { marked: false, time: null, hour12: hour, minutes: 0 } : null;
}

/**
 * Reads a time or a range. Null for any other text. The strict mode is for neutral labels: hours with two digits are
 * on the 24-hour clock. The lenient one is for typed text: 10:30 may be in the morning or the evening.
 *
 *     parseClockLabel('9-5pm') // start: the bare hour 9, end: 17:00, dash: '-'
 */
export function parseClockLabel(label: string, strict = false): ClockLabelParse | null {
  const single = readSide(label, strict);
  if (single?.time) return { start: single };

  const text = label.trim();
  const at = text.slice(1).search(DASHES) + 1;
  if (at > 0) {
    const from = text.slice(0, at).trim();
    const start = LATE_HOUR.test(from) ? marked(Number(from), 0) : readSide(from, strict);
    const end = readSide(text.slice(at + 1), strict);
    if (start && end?.time) return { start, end, dash: text.charAt(at) };
  }
  return null;
}

/** Reads a neutral label. Null if it has no time. */
export function settledParse(label: string): ClockLabelParse | null {
  const parse = parseClockLabel(label, true);
  return parse?.start.marked ? parse : null;
}

/** The start time of a neutral label, if it has one. */
export const startOf = (label: string): ClockTime | null => settledParse(label)?.start.time ?? null;
