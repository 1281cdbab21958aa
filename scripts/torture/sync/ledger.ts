// Predicts what the notes must contain after a storm, to compare with what the devices have. It only knows what each
// person did and saw, not how devices sync. In this file, a "thing" is a note, a page or a word. Each word is written
// only once, so that the ledger can follow it through all edits.
import { isSame } from '@/model/isSame';
import type { Block, NoteData } from '@/model/records';

/** The fate of a deleted thing: it is gone, unless a device that hasn't heard of the deletion changes it. */
export type Removal = { readonly of: 'note' | 'row' };
/** Whether a thing must exist in the end. With `open` both are right, as it depends on the order of syncs. */
type Fate = 'stays' | 'gone' | 'open' | Removal;

/** The expected value of a property, such as a title, a tick, a place or an order. */
type Value = {
  readonly value: unknown;
  /** The people who wrote it without having heard of each other. If there are several, any of their values is right. */
  readonly writers: ReadonlySet<number>;
  readonly at: number;
  /** Replaced values, which must never come back. */
  readonly past: ReadonlySet<unknown>;
};
type Values = ReadonlyMap<string, unknown>;

/** The words in a value: «12». */
export const wordsIn = (value: unknown): string[] => JSON.stringify(value)?.match(/«\d+»/g) ?? [];

/** All things in the notes: the ids of notes and pages, and the words in texts. */
const thingsIn = ({ blocks, pages }: NoteData): string[] => [
  ...Object.keys(blocks),
  ...Object.keys(pages),
  ...Object.values(blocks).flatMap(({ segments }) => wordsIn(segments)),
];

/** All properties in the notes, by names such as "title of note1". */
export function valuesIn({ blocks, pages, days }: Partial<NoteData>): Values {
  const values = new Map<string, unknown>();
  for (const { id, title, dayKey, pageId, pinned, scheduleId, segments } of Object.values(
    blocks ?? {},
  )) {
    values.set(`title of ${id}`, title);
    values.set(`place of ${id}`, pageId ?? dayKey);
    // A repeating note passes its pin on to the next copy.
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
  /** The words written in each note. */
  const writtenIn = new Map<string, string[]>();
  /** Things that may be there several times. */
  const copied = new Set<string>();
  const values = new Map<string, Value>();
  const lostPages = new Set<string>();
  /** Who has changed each note or page since the last meeting of all devices. */
  const changed = new Map<string, Set<number>>();
  const deleted = new Set<string>();
  /** Things that not all devices have seen yet. They follow their neighbour when it moves, so orders ignore them. */
  const fresh = new Set<unknown>();
  /** Things that left their list. They may return to another place in it, so orders ignore them, too. */
  const moved = new Set<unknown>();
  /** Who has added lines to the texts of each note since the last meeting of all devices. */
  const longer = new Map<string, Set<number>>();
  /** Words of these texts. A merge may keep two versions of a text, so these words may stand twice in one note. */
  const repeated = new Set<string>();
  /** The days that notes have left since the last meeting of all devices. */
  const left = new Set<string>();
  /** A meeting is a time after which these people's devices have the same notes. */
  const meetings: { readonly at: number; readonly who: ReadonlySet<number> }[] = [];
  /** All names that a property has had. People who haven't heard of the last one still change it under an older one. */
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
    /** Returns a unique number. */
    next: () => {
      count += 1;
      return count;
    },
    /** Returns a unique word that is about to be written in the note. */
    word(noteId: string): string {
      count += 1;
      const word = `«${count}»`;
      fates.set(word, 'stays');
      fresh.add(word);
      writtenIn.set(noteId, [...(writtenIn.get(noteId) ?? []), word]);
      return word;
    },
    /** Adds a new note or page. If two devices make the same one, another person may have deleted it already. */
    add(id: string, made: Partial<NoteData>, by: number): void {
      fates.set(id, fates.has(id) ? 'open' : 'stays');
      fresh.add(id);
      this.reset(valuesIn(made).keys(), by);
    },
    mayBe: (id: string) => void fates.set(id, 'open'),
    /** A person replaced these things in the note with others. */
    replace(things: readonly string[], noteId: string, by: number): void {
      // Another person's version of the text may still have them.
      const isSure = [...(longer.get(noteId) ?? [])].every((other) => other === by);
      change(things, (fate) => (fate === 'open' || !isSure ? 'open' : 'gone'));
    },
    /** A person added lines to a text with these words. Their version of it stays, even if others have replaced words. */
    writeOn(words: readonly string[], noteId: string, by: number): void {
      longer.set(noteId, new Set(longer.get(noteId)).add(by));
      for (const word of words) {
        repeated.add(word);
        copied.add(word);
      }
      change(words, (fate) => (fate === 'stays' ? fate : 'open'));
    },
    /** A person deleted a row of the note, or the whole note, whose id is then the first of the things. */
    remove(things: readonly string[], of: Removal['of'], id: string, by: number): Removal {
      const removal = { of };
      // If others have changed the note since the last meeting, their version may stay.
      const isSure = [...(changed.get(id) ?? [])].every((other) => other === by);
      if (!isSure) this.loosen(id);
      // If another person has deleted the note, it may have stayed only because of this row.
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
     * Somebody changed the note or row that contains these things, so it stays even if another person has deleted it.
     * With `isLasting` false, they may undo their change before any other device gets it, as with a tick.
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
    /** Another version of the note may stay or come back, so everything in it becomes `open`. */
    loosen: (noteId: string, isAll = false) =>
      change([noteId, ...(writtenIn.get(noteId) ?? [])], (fate) =>
        fate === 'stays' && !isAll ? fate : 'open',
      ),
    forgetDeletions: () =>
      change([...fates.keys()], (fate) => (typeof fate === 'object' ? 'open' : fate)),
    /** Restoring a backup adds a copy of each note that differs. */
    copy: (things: readonly string[]) => {
      for (const thing of things) copied.add(thing);
    },

    /** A person changed a property from `before` to `value`. */
    set(name: string, value: unknown, by: number, before?: unknown): void {
      if (Array.isArray(value)) value = value.filter((one) => !fresh.has(one));
      const wasKnown = values.get(name)?.value !== undefined || !values.has(name);
      setAll(name, value, by);
      const now = values.get(name) as Value;
      const isUnique = typeof before === 'string' && before !== value;
      // Another person may have restored the old value meanwhile.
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
    /** These properties returned to an older value, so any value is right from now on. */
    reset: (names: Iterable<string>, by: number) => {
      for (const name of names) {
        set(name, undefined, by);
        values.set(name, { ...(values.get(name) as Value), past: new Set() });
      }
    },
    move: (id: string) => void moved.add(id),
    /** A person moved a note to another day. If it was there before, it may have another place now: that sorts the day. */
    moveToDay(id: string, from: string, to: string, by: number): void {
      this.move(id);
      left.add(`${id} ${from}`);
      if (left.has(`${id} ${to}`)) this.reset([`order in ${to}`], by);
    },
    resetNote(block: Block, by: number): void {
      const known = [...values.keys()].filter((name) => name.includes(` ${block.id}`));
      this.reset([...known, ...valuesIn({ blocks: { [block.id]: block } }).keys()], by);
    },
    losePage: (id: string) => void lostPages.add(id),
    /** The devices of these people have the same notes now. */
    meet(who: readonly number[], isEverybody: boolean): void {
      time += 1;
      if (isEverybody) for (const news of [fresh, changed, deleted, left, longer]) news.clear();
      meetings.push({ at: time, who: new Set(who) });
    },

    /** Throws an error unless the notes are as predicted. */
    check(data: NoteData): void {
      const faults = [
        ...wrongThings(thingsIn(data)),
        ...wrongValues(valuesIn(data)),
        ...Object.values(data.blocks).flatMap((note) => twinsIn(note, repeated)),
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
      // Each of several rows with the same word has its own tick and place.
      if (wordsIn([name, value, now]).some((word) => repeated.has(word))) return [];
      // The note was on a page that was deleted, so it is on its day again.
      if ([value, ...past].some((one) => lostPages.has(String(one)))) return [];
      if (past.has(now)) return `${name} is ${now} again`;
      if (value === undefined || writers.size > 1 || isAsLeft(value, now, moved)) return [];
      return `${name} is ${JSON.stringify(now)} and not ${JSON.stringify(value)}`;
    });
  }
}
export type Ledger = ReturnType<typeof createLedger>;

/** Finds words that are in one note twice. That is wrong even for copied ones, unless they are `repeated`. */
function twinsIn({ segments }: Block, repeated: ReadonlySet<string>): string[] {
  const words = wordsIn(segments);
  return words
    .filter((word, index) => words.indexOf(word) < index && !repeated.has(word))
    .map((word) => `${word} stands twice in one note`);
}

/** Whether a value is as expected. Orders are only compared for the ids that are in both. */
function isAsLeft(value: unknown, now: unknown, moved: ReadonlySet<unknown>): boolean {
  if (!Array.isArray(value) || !Array.isArray(now)) return isSame(value, now);
  const both = (ids: readonly unknown[], others: readonly unknown[]) =>
    ids.filter((id) => others.includes(id) && !moved.has(id));
  return isSame(both(value, now), both(now, value));
}
