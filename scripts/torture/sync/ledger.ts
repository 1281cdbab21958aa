// What has to become of all that people wrote. It is told only what each of them did and saw, and knows
// nothing of how devices sync.
import { isSame } from '@/model/isSame';
import type { Block, NoteData } from '@/model/records';

/** Something was deleted. It stays when somebody changes it who hasn't heard of that. */
export type Removal = { readonly of: 'note' | 'row' };
/** Of what is `open`, nobody can say whether it has to be there. */
type Fate = 'stays' | 'gone' | 'open' | Removal;

/** What there is only one of: a title, a tick, a place, an order. */
type Value = {
  readonly value: unknown;
  /** Who wrote it without having heard of each other: nobody can say whose it will be. */
  readonly writers: ReadonlySet<number>;
  readonly at: number;
  /** What somebody has replaced never comes back. */
  readonly past: ReadonlySet<unknown>;
};
type Values = ReadonlyMap<string, unknown>;

/** Each word is written only once: «12». */
export const wordsIn = (value: unknown): string[] => JSON.stringify(value)?.match(/«\d+»/g) ?? [];

/** Notes, pages and the words in texts. */
const thingsIn = ({ blocks, pages }: NoteData): string[] => [
  ...Object.keys(blocks),
  ...Object.keys(pages),
  ...Object.values(blocks).flatMap(({ segments }) => wordsIn(segments)),
];

/** All that there is only one of, by its name. */
export function valuesIn({ blocks, pages, days }: Partial<NoteData>): Values {
  const values = new Map<string, unknown>();
  for (const { id, title, dayKey, pageId, pinned, scheduleId, segments } of Object.values(
    blocks ?? {},
  )) {
    values.set(`title of ${id}`, title);
    values.set(`place of ${id}`, pageId ?? dayKey);
    // A repeating note hands its pin on.
    if (!scheduleId) values.set(`pin of ${id}`, pinned ?? false);
    for (const segment of segments) {
      if (!('items' in segment)) continue;
      values.set(
        `order in ${segment.id}`,
        segment.items.map((row) => 'text' in row && row.text),
      );
      for (const row of segment.items) {
        if ('done' in row) values.set(`tick of ${row.text} in ${id}`, row.done);
      }
    }
  }
  for (const { id, blockIds, ...page } of Object.values(pages ?? {})) {
    values.set(`order in ${id}`, blockIds);
    for (const name of ['title', 'subtitle', 'locked', 'folder', 'date', 'emoji'] as const) {
      values.set(`${name} of ${id}`, page[name]);
    }
  }
  for (const [day, ids] of Object.entries(days ?? {})) values.set(`order in ${day}`, ids);
  return values;
}

export function createLedger() {
  const fates = new Map<string, Fate>();
  const writtenIn = new Map<string, string[]>();
  const copied = new Set<string>();
  const values = new Map<string, Value>();
  const lostPages = new Set<string>();
  /** Who has changed a note or page since everybody met. */
  const changed = new Map<string, Set<number>>();
  const deleted = new Set<string>();
  /** What not everybody has seen yet: it stands behind its neighbour, wherever that is moved. */
  const fresh = new Set<unknown>();
  /** Notes that left their list, and may be back in another place of it. */
  const moved = new Set<unknown>();
  const meetings: { readonly at: number; readonly who: ReadonlySet<number> }[] = [];
  /** Names of what was one thing once. Who hasn't heard of the new name changes it under the old one. */
  const alike = new Map<string, readonly string[]>();
  let count = 0;
  let time = 0;

  const change = (things: readonly string[], next: (fate: Fate) => Fate) => {
    for (const thing of things) {
      const fate = fates.get(thing);
      if (fate) fates.set(thing, next(fate));
    }
  };
  const haveMet = (writers: ReadonlySet<number>, since: number) =>
    meetings.some(({ at, who }) => at > since && [...writers].every((one) => who.has(one)));

  function set(name: string, value: unknown, by: number): void {
    time += 1;
    const last = values.get(name);
    const all = new Set(last?.writers).add(by);
    const isFirst = !last || haveMet(all, last.at);
    const past = new Set(isFirst || last.value !== undefined ? last?.past : []);
    past.delete(value);
    values.set(name, { value, writers: isFirst ? new Set([by]) : all, at: time, past });
  }
  function setAll(name: string, value: unknown, by: number): void {
    for (const other of alike.get(name) ?? []) set(other, undefined, by);
    set(name, value, by);
  }

  return {
    count: () => count,
    change: (id: string, by: number) => void changed.set(id, new Set(changed.get(id)).add(by)),
    /** A number that nobody had before. */
    next: () => {
      count += 1;
      return count;
    },
    word(noteId: string): string {
      count += 1;
      const word = `«${count}»`;
      fates.set(word, 'stays');
      fresh.add(word);
      writtenIn.set(noteId, [...(writtenIn.get(noteId) ?? []), word]);
      return word;
    },
    /** A new note or page, with all there is in it. What two devices make may be gone already. */
    add(id: string, made: Partial<NoteData>, by: number): void {
      fates.set(id, fates.has(id) ? 'open' : 'stays');
      fresh.add(id);
      this.reset(valuesIn(made).keys(), by);
    },
    mayBe: (id: string) => void fates.set(id, 'open'),
    /** Somebody wrote something else in the place of what they saw. */
    replace: (things: readonly string[]) =>
      change(things, (fate) => (fate === 'open' ? fate : 'gone')),
    /** Somebody deleted a row of the note, or all of it, which comes first among the things. */
    remove(things: readonly string[], of: Removal['of'], id: string, by: number): Removal {
      const removal = { of };
      // Who has changed it without having been heard here keeps their version.
      const isSure = [...(changed.get(id) ?? [])].every((other) => other === by);
      if (!isSure) this.loosen(id);
      // That row may have been all that kept a note which somebody else has deleted.
      if (of === 'row' && deleted.has(id)) this.loosen(id, true);
      if (of === 'note') deleted.add(id);
      change(things, (fate) => {
        if (fate === 'gone') return fate;
        return fate === 'stays' && isSure ? removal : 'open';
      });
      return removal;
    },
    restore: (things: readonly string[], removal: Removal) =>
      change(things, (fate) => (fate === removal || fate === 'stays' ? 'stays' : 'open')),
    /**
     * Somebody changed the note or row that these stand in, so it stays as they see it. Who only ticks
     * something may take that back before anybody hears of it.
     */
    touch(
      things: readonly string[],
      of: Removal['of'],
      isLasting: boolean,
      noteId = things[0] ?? '',
    ) {
      const isThere = fates.get(things[0] ?? '') === 'stays';
      change(things, (fate) => {
        if (typeof fate === 'object' && fate.of === of) return isLasting ? 'stays' : 'open';
        return isThere || fate === 'stays' ? fate : 'open';
      });
      if (!isThere) this.loosen(noteId);
    },
    /** Somebody may have kept another version of the note, or bring one back. */
    loosen: (noteId: string, isAll = false) =>
      change([noteId, ...(writtenIn.get(noteId) ?? [])], (fate) =>
        fate === 'stays' && !isAll ? fate : 'open',
      ),
    forgetDeletions: () =>
      change([...fates.keys()], (fate) => (typeof fate === 'object' ? 'open' : fate)),
    /** A restore brings a copy beside what differs. */
    copy: (things: readonly string[]) => {
      for (const thing of things) copied.add(thing);
    },

    /** Somebody who saw `before` wrote `value`. */
    set(name: string, value: unknown, by: number, before?: unknown): void {
      if (Array.isArray(value)) value = value.filter((one) => !fresh.has(one));
      const wasKnown = values.get(name)?.value !== undefined || !values.has(name);
      setAll(name, value, by);
      const now = values.get(name) as Value;
      const isUnique = typeof before === 'string' && before !== value;
      // Somebody may have brought that back meanwhile.
      if (!wasKnown && now.writers.size > 1) return;
      if (isUnique) values.set(name, { ...now, past: new Set(now.past).add(before) });
    },
    rename(from: string, to: string): void {
      const names = [...(alike.get(from) ?? [from]), to];
      for (const name of names) alike.set(name, names);
      const last = values.get(from);
      if (last) values.set(to, { ...last, value: undefined });
    },
    mayBeTwo: (name: string, noteId: string, by: number) =>
      (alike.get(name) ?? []).length > 2 &&
      [...(changed.get(noteId) ?? [])].some((other) => other !== by),
    /** They came back as somebody once had them, whatever others made of them. */
    reset: (names: Iterable<string>, by: number) => {
      for (const name of names) {
        set(name, undefined, by);
        values.set(name, { ...(values.get(name) as Value), past: new Set() });
      }
    },
    move: (id: string) => void moved.add(id),
    resetNote(id: string, by: number): void {
      this.reset(
        [...values.keys()].filter((name) => name.includes(` ${id}`)),
        by,
      );
    },
    losePage: (id: string) => void lostPages.add(id),
    /** These have the same notes now. */
    meet(who: readonly number[], isEverybody: boolean): void {
      time += 1;
      if (isEverybody) for (const news of [fresh, changed, deleted]) news.clear();
      meetings.push({ at: time, who: new Set(who) });
    },

    /** Fails unless the notes hold all of it, and nothing else. */
    check(data: NoteData): void {
      const faults = [
        ...wrongThings(thingsIn(data)),
        ...wrongValues(valuesIn(data)),
        ...Object.values(data.blocks).flatMap(twins),
      ];
      if (faults.length > 0) throw new Error(faults.slice(0, 5).join(', '));
    },
  };

  function wrongThings(found: readonly string[]): string[] {
    const times = new Map<string, number>();
    for (const thing of found) times.set(thing, (times.get(thing) ?? 0) + 1);
    return [...fates].flatMap(([thing, fate]) => {
      const count = times.get(thing) ?? 0;
      if (count === 0) return fate === 'stays' ? `${thing} is lost` : [];
      if (copied.has(thing)) return [];
      if (count > 1) return `${thing} stands there ${count} times`;
      return fate === 'stays' || fate === 'open' ? [] : `${thing} came back`;
    });
  }

  function wrongValues(found: Values): string[] {
    return [...values].flatMap(([name, { value, writers, past }]) => {
      const now = found.get(name);
      if (!found.has(name)) return [];
      // Without its page, a note is on its day again.
      if ([value, ...past].some((one) => lostPages.has(String(one)))) return [];
      if (past.has(now)) return `${name} is ${now} again`;
      if (value === undefined || writers.size > 1 || isAsLeft(value, now, moved)) return [];
      return `${name} is ${JSON.stringify(now)} and not ${JSON.stringify(value)}`;
    });
  }
}
export type Ledger = ReturnType<typeof createLedger>;

/** Whatever may stand in several notes, none has it twice. */
function twins({ segments }: Block): string[] {
  const words = wordsIn(segments);
  return words
    .filter((word, index) => words.indexOf(word) < index)
    .map((word) => `${word} stands twice in one note`);
}

/** Of an order, only what was there counts, and still is. */
function isAsLeft(value: unknown, now: unknown, moved: ReadonlySet<unknown>): boolean {
  if (!Array.isArray(value) || !Array.isArray(now)) return isSame(value, now);
  const both = (ids: readonly unknown[], others: readonly unknown[]) =>
    ids.filter((id) => others.includes(id) && !moved.has(id));
  return isSame(both(value, now), both(now, value));
}
