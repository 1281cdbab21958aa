import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import type { NoteData, Segment, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { aChecklist, aNote, frozen, noteData } from '@/testing/notes';
import { withRemoved } from './mergeDocs';
import { receiveDoc } from './receiveDoc';
import { basesIn, keepBases, knownShare, type ShareBase, withBase } from './shareBases';
import { docFor, docHash, type ShareDoc } from './shareDoc';
import { setShareInfo, shareInfoOf } from './shareInfo';

const NOTE = { kind: 'note', localId: 'n' } as const;
const START = noteData([
  aNote('n', {
    segments: [
      { id: 't', type: 'text', text: 'w0.' },
      aChecklist('l', ['w1', 'w2']),
      { id: 'c', type: 'tally', items: [{ id: 'lap', text: 'w3', count: 0 }] },
    ],
  }),
]);

type Person = { state: SavedState; word: string };
type Server = { version: number; doc: ShareDoc };

const infoOf = ({ data }: SavedState) => shareInfoOf(data, NOTE) as ShareInfo;
const docOf = ({ data }: SavedState) => docFor(data, NOTE) as ShareDoc;

function change({ state }: Person, next: NoteData): SavedState {
  const after = { ...state, data: next };
  return { ...after, settings: { ...after.settings, shareBases: keepBases(state, after) } };
}

const setBase = ({ data, settings }: SavedState, base: ShareBase | null): SavedState => ({
  data,
  settings: { ...settings, shareBases: withBase(basesIn(settings), 's', base) },
});

/** Receives new versions, and sends changes. Sometimes the response is lost. */
function meet(person: Person, server: Server, isAnswered: boolean): void {
  const info = infoOf(person.state);
  const isInDoubt = basesIn(person.state.settings).s?.underway !== undefined;
  if (server.version > info.version || isInDoubt) {
    const mark = { ...info, version: server.version };
    person.state = receiveDoc(person.state, server.doc, mark, 1);
  }
  const known = knownShare(person.state, NOTE, infoOf(person.state));
  if (!known?.isChanged || !known.base) return;
  const sent = withRemoved(known.doc, known.base, {}, 'me');
  Object.assign(server, { version: server.version + 1, doc: frozen(sent) });
  person.state = setBase(person.state, { ...known.base, underway: sent });
  if (!isAnswered) return;
  const heard = { version: server.version, sent: docHash(sent), edits: sent.edits ?? [] };
  const next = { ...infoOf(person.state), ...heard };
  person.state = setBase(
    { ...person.state, data: setShareInfo(person.state.data, NOTE, next) },
    null,
  );
}

type Entry = { readonly id: string; readonly text: string };
const entriesIn = ({ data }: SavedState): readonly Entry[] =>
  (data.blocks.n?.segments ?? []).flatMap((one) =>
    one.type === 'text' ? one : 'items' in one ? (one.items as readonly Entry[]) : [],
  );

/** Changes one text or row of the note. */
function edit(person: Person, id: string | undefined, how: (entry: Entry) => Entry): void {
  const note = person.state.data.blocks.n;
  const segments = (note?.segments ?? []).map((one) => {
    if (one.id === id) return how(one as Entry);
    return 'items' in one
      ? {
          ...one,
          items: (one.items as readonly Entry[]).map((row) => (row.id === id ? how(row) : row)),
        }
      : one;
  }) as readonly Segment[];
  if (!note) return;
  const changed = { ...note, segments, updatedAt: note.updatedAt + 1 };
  person.state = change(person, { ...person.state.data, blocks: { n: changed } });
}

const step = fc.record({
  by: fc.nat(2),
  does: fc.constantFrom(
    'writes',
    'writes',
    'goes on',
    'ticks',
    'counts',
    'meets',
    'meets',
    'isn’t answered',
  ),
  at: fc.nat(7),
});

it('keeps every change once while three people edit one note at random', async () => {
  const check = fc.property(fc.array(step, { maxLength: 25 }), (steps) => {
    const info = { id: 's', mine: false, role: 'edit', with: [], version: 1 } as const;
    const data = setShareInfo(START, NOTE, { ...info, sent: docHash(docFor(START, NOTE)) });
    const state = { data, settings: DEFAULT_SETTINGS };
    const people: readonly Person[] = [0, 1, 2].map(() => ({ state, word: '' }));
    const server: Server = { version: 1, doc: docOf(state) };
    const writers = new Map<string, Set<number>>();
    const ticked = new Set<string>();
    let count = 0;
    for (const [index, { by, does, at }] of steps.entries()) {
      const person = people[by] as Person;
      const entries = entriesIn(person.state);
      const entry = entries[at % entries.length] as Entry;
      const wordsIn = (text: string) => text.match(/w\d+/g) ?? [];
      if (does === 'meets' || does === 'isn’t answered') meet(person, server, does === 'meets');
      if (does === 'writes') {
        person.word = `w${index + 4}`;
        for (const word of [...wordsIn(entry.text), person.word]) {
          writers.set(word, (writers.get(word) ?? new Set()).add(by));
        }
        edit(person, entry.id, (one) => ({ ...one, text: `${one.text} ${person.word}` }));
      }
      if (does === 'goes on' && person.word) {
        const written = entries.find(({ text }) => text.includes(person.word));
        const longer = `${person.word}x`;
        edit(person, written?.id, (one) => ({
          ...one,
          text: one.text.replace(person.word, longer),
        }));
        person.word = longer;
      }
      if (does === 'ticks' && 'done' in entry) {
        ticked.add(wordsIn(entry.text)[0] ?? '');
        edit(person, entry.id, (one) => ({ ...one, done: true }));
      }
      if (does === 'counts') {
        count += 1;
        edit(person, 'lap', (one) => ({
          ...one,
          count: (one as never as { count: number }).count + 1,
        }));
      }
    }
    for (const person of [...people, ...people, ...people]) meet(person, server, true);
    const [first, ...others] = people.map((person) => docHash(docOf(person.state)));
    expect(others).toEqual([first, first]);
    const entries = entriesIn((people[0] as Person).state);
    const text = entries.map((entry) => entry.text).join('\n');
    for (const [word, { size }] of writers) {
      const found = text.match(new RegExp(`\\b${word}x*\\b`, 'g'))?.length ?? 0;
      expect([word, found]).toEqual([word, size > 1 ? Math.max(found, 1) : 1]);
    }
    for (const { word } of people) expect(text).toContain(word);
    for (const word of ticked) {
      const rows = entries.filter((entry) => entry.text.startsWith(word));
      expect([word, rows.some((row) => 'done' in row && row.done)]).toEqual([word, true]);
    }
    expect(entries.find(({ id }) => id === 'lap')).toMatchObject({ count });
  });
  await fc.assert(check, { numRuns: 1000 });
});
