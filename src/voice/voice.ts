import { hashOf } from '@/model/text/hashOf';

export type VoiceKey =
  | 'pinned'
  | 'unpinned'
  | 'movedTomorrow'
  | 'following'
  | 'unfollowed'
  | 'scheduled'
  | 'unscheduled'
  | 'deleted'
  | 'smartLead'
  | 'folderRemoved'
  | 'allDone'
  | 'checkIn'
  | 'emptySaved'
  | 'emptyPages';

type Lines = readonly [string, ...string[]];

/** What stands below the last note of Today, by what the day was like. */
export type Endings = {
  readonly busy: Lines;
  readonly quiet: Lines;
  readonly allDone: Lines;
  readonly morning: Lines;
  readonly evening: Lines;
};

/** How the application speaks in one theme. An empty line means that it says nothing there. */
export type Voice = {
  /** The line under the last note of Today. */
  readonly footer: string;
  /** The line there from midnight to 4 o'clock. */
  readonly lateFooter: string;
  /** Lines for an empty Today, a different one each day. */
  readonly empty: Lines;
  /** Greetings for morning, afternoon, evening and late: see `partOfDay`. */
  readonly greetings: readonly [string, string, string, string];
  readonly itemPlaceholders: Lines;
  readonly lines: Readonly<Record<VoiceKey, string>>;
  /** Without any, the footer closes every day. */
  readonly endings?: Endings;
};

export type VoiceValues = Readonly<Record<string, string | number | null | undefined>>;

/**
 * Puts values in the place of the names in braces; a name without one stays as written.
 *
 *     fill('{count} still open on {list}', { count: 2 }) // '2 still open on {list}'
 */
export function fill(template: string, values: VoiceValues = {}): string {
  return template.replace(/\{(\w+)\}/g, (written, name: string) =>
    Object.hasOwn(values, name) ? String(values[name] ?? written) : written,
  );
}

/** 0 for the morning, 1 the afternoon, 2 the evening, 3 late. */
export function partOfDay(hour: number): 0 | 1 | 2 | 3 {
  if (hour < 5 || hour >= 22) return 3;
  if (hour < 12) return 0;
  return hour < 17 ? 1 : 2;
}

export function footerLine(voice: Voice, hour: number): string {
  return hour < 4 ? voice.lateFooter : voice.footer;
}

/** Picks an element by a key, always the same one: with a day key, the element of that day. */
export function dailyPick<T>(list: readonly T[], key: string): T {
  return pick(list, hashOf(key));
}

/** For about one key in four an element of the list, always the same, else the plain text. */
export function sillyPlaceholder(list: readonly string[], key: string, plain: string): string {
  const number = hashOf(key, 7, 33);
  return number % 4 === 0 ? pick(list, number / 4) : plain;
}

/** A word for a day with many notes, null for any other. */
export function dayMood(notes: number): string | null {
  return notes >= 5 ? 'A busy one' : null;
}

function pick<T>(list: readonly T[], number: number): T {
  return list[number % list.length] as T;
}
