import MiniSearch from 'minisearch';
import { makeBlock } from '@/model/notes/makeBlock';
import { blockPlainText } from '@/model/notes/plainText';
import { addPage, insertPageBlocks, makePage, pageBlocks } from '@/model/pages/pages';
import type { Block, NoteData } from '@/model/records';
import { searchNotes } from '@/model/search/searchNotes';
import { searchPages } from '@/model/search/searchPages';
import { addDays } from '@/model/time/dayKey';
import { rowsFor } from '../lib/compare.ts';

const NOTES = 10_000;
const PAGES = 500;
const SEARCHES = 60;

let seed = 7;
/** The same numbers at each run. */
function random(): number {
  seed = (seed * 16_807) % 2_147_483_647;
  return seed / 2_147_483_647;
}
const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;

const SYLLABLES =
  'a ba ca da e fi ga ho in ja ka li ma ne o pa qui re sa ti u va wa xe ya zo ber car den el fin gar hal ing jun ket lan mor nel op pen rin ser ton ur ven wil yet zer tion ment ly er ed est'.split(
    ' ',
  );
const WORDS = Array.from({ length: 12_000 }, () =>
  Array.from({ length: 1 + Math.floor(random() * 3.5) }, () => pick(SYLLABLES)).join(''),
);
/** As in any language, a few words are everywhere and most are rare. */
const words = (count: number) =>
  Array.from({ length: count }, () => WORDS[Math.floor(WORDS.length ** random()) - 1]).join(' ');

function aWrittenNote(index: number): Block {
  const items = [7, 7, 7, 7].map((count, row) => ({ id: `r${index}-${row}`, text: words(count) }));
  const dayKey = addDays('2024-01-01', Math.floor(index / 10));
  const segments = [{ id: `s${index}`, type: 'bullets', items }] as const;
  return { ...makeBlock('bullets', dayKey), title: words(3), segments };
}

function writtenNotes(): NoteData {
  const notes = Array.from({ length: NOTES }, (_, index) => aWrittenNote(index));
  let data: NoteData = {
    blocks: Object.fromEntries(notes.map((note) => [note.id, note])),
    days: {},
    pages: {},
  };
  for (let index = 0; index < PAGES; index += 1) {
    const page = makePage(words(2), index);
    const onPage = [aWrittenNote(index), aWrittenNote(index)];
    data = insertPageBlocks(addPage(data, page), page.id, onPage, undefined, index);
  }
  return { ...data, blocks: { ...data.blocks } };
}

/** One or two words of some notes, as they stand in the field after each key. */
function typedKeys(notes: readonly Block[]): readonly string[] {
  return Array.from({ length: SEARCHES }, () => {
    const written = blockPlainText(pick(notes)).split(/\s+/);
    const first = Math.floor(random() * (written.length - 1));
    return written.slice(first, first + pick([1, 2])).join(' ');
  }).flatMap((query) => Array.from(query, (_, index) => query.slice(0, index + 1)));
}

/** The time that 95 of 100 answers don't exceed. */
function slowest(keys: readonly string[], search: (query: string) => unknown): number {
  const times = keys.map((key) => {
    const start = performance.now();
    search(key);
    return performance.now() - start;
  });
  return times.sort((a, b) => a - b)[Math.floor(keys.length * 0.95)] ?? Number.NaN;
}

/** Every search of notes and pages, typed letter by letter, against an index that stands ready. */
function prepare() {
  const data = writtenNotes();
  const notes = Object.values(data.blocks);
  const keys = typedKeys(notes);

  const index = new MiniSearch({ fields: ['title', 'text'] });
  index.addAll(
    notes
      .filter(({ pageId }) => !pageId)
      .map((note) => ({ id: note.id, title: note.title, text: blockPlainText(note) })),
  );
  index.addAll(
    Object.values(data.pages).map(({ id, title }) => ({
      id,
      title,
      text: pageBlocks(data, id)
        .map((note) => `${note.title}\n${blockPlainText(note)}`)
        .join('\n'),
    })),
  );

  const inOurs = (opened: NoteData) => (query: string) => [
    searchNotes(opened, query),
    searchPages(opened, query),
  ];
  /** Each time a freshly opened application, of which no note was read before. */
  const opened = () => structuredClone(data);
  const inIndex = (query: string) => index.search(query, { prefix: true, combineWith: 'AND' });
  const first = keys.slice(0, 1);

  return { first, inIndex, inOurs, keys, opened, close() {} };
}

export const searchRows = rowsFor(prepare, {
  'Search 10,000 notes and 500 pages letter by letter, 95th percentile, against an index': ({
    inIndex,
    inOurs,
    keys,
    opened,
  }) => ({ ours: () => slowest(keys, inOurs(opened())), peer: () => slowest(keys, inIndex) }),
  'Search with the first letter, once the notes were read in the background, against it': ({
    first,
    inIndex,
    inOurs,
    opened,
  }) => ({
    ours: () => {
      const search = inOurs(opened());
      search('no such word');
      return slowest(first, search);
    },
    peer: () => slowest(first, inIndex),
  }),
});
