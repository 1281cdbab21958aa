import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import { docLines, type ImportDoc, type ImportNode } from '@/import/importDoc';
import { buildProposal } from './buildProposal';
import { type ImportKind, type ImportProposal, KIND_NAMES } from './proposal';

// The review promises that nothing is dropped. These documents are made of all that any kind of page
// looks for, in any order.

const oneOf = (...texts: readonly string[]) => fc.constantFrom(...texts);
const joined = (...parts: fc.Arbitrary<string>[]) => fc.tuple(...parts).map((all) => all.join(''));

const NAME = oneOf('Ana Lopes', 'Chloé', 'Ben', 'the old mill', 'blue bag', 'plums', 'été', '牛乳');
const HEADING = fc.oneof(
  oneOf('Saturday', 'Sunday', 'Day 1', 'Day 2', 'Call times', 'Crew', 'Cast and crew', 'Locations'),
  oneOf('Weather', 'Safety first', 'Ingredients', 'Ingredients for the dough', 'Method', 'Tips'),
  oneOf('Attendees', 'Agenda', 'Action items', 'Decisions', 'Itinerary', 'Bookings', 'My schedule'),
  NAME,
);
const LINE = fc.oneof(
  NAME,
  joined(oneOf('13:05', '14:30', '16:00 -', '20:15:', 'Mon', 'Fri:', 'Sat 6 -'), oneOf(' '), NAME),
  joined(oneOf('Director', 'Make-up', 'Gaffer', '1st AD'), oneOf(': ', ' - ', ' – '), NAME),
  joined(oneOf('Sound: '), NAME, oneOf(' 0171 234567', ' +351 912 345 678')),
  joined(oneOf('Location', 'Parking', 'Set', 'Where'), oneOf(': ', ' - '), NAME),
  joined(oneOf('Sunrise 06:41 ', 'Nearest hospital: ', 'Rain at '), NAME),
  joined(oneOf('Shot 1 ', 'Scene 4 ', 'Shot 12: '), NAME),
  joined(oneOf('Flight', 'Hotel', 'Ref', 'Train to'), oneOf(': ', ' '), NAME),
  joined(oneOf('500 g ', '20 ', 'Stir ', 'Call ', 'We met '), NAME, oneOf('', '.', ', then left.')),
  oneOf(
    '30 March 2027',
    'Thursday, 4 March',
    'Page 1 of 3',
    'Confidential',
    'Dear Ana,',
    'Total 45',
  ),
);
const LINES = fc.array(LINE, { minLength: 1, maxLength: 5 });
const ROWS = fc.array(
  fc.array(fc.oneof(LINE, oneOf('', 'Role', 'Name', 'Phone', 'Time', '17:00')), {
    minLength: 1,
    maxLength: 7,
  }),
  { minLength: 1, maxLength: 5 },
);
const NODE: fc.Arbitrary<ImportNode> = fc.oneof(
  fc.record({
    type: fc.constant('heading' as const),
    level: fc.integer({ min: 1, max: 3 }),
    text: HEADING,
  }),
  LINES.map((lines): ImportNode => ({ type: 'para', text: lines.join('\n') })),
  fc.record({ type: fc.constant('list' as const), ordered: fc.boolean(), items: LINES }),
  fc.record({ type: fc.constant('table' as const), rows: ROWS }),
  fc.record({ type: fc.constant('table' as const), rows: ROWS, name: HEADING }),
);
const DOC: fc.Arbitrary<ImportDoc> = fc.record({
  source: fc.record({
    type: oneOf('text', 'pdf') as fc.Arbitrary<'text' | 'pdf'>,
    name: fc.constant(''),
  }),
  nodes: fc.array(NODE, { maxLength: 8 }),
});

function textsIn(value: unknown): string[] {
  if (typeof value !== 'object' || value === null) return [String(value ?? '')];
  return Object.entries(value).flatMap(([key, inside]) =>
    key === 'id' || key === 'type' ? [] : textsIn(inside),
  );
}

const saidBy = ({ title, subtitle, sections, leftover }: ImportProposal): string[] => [
  title,
  subtitle,
  ...sections.flatMap((section) => [section.title, ...section.segments.flatMap(textsIn)]),
  ...leftover,
];

/** Times may get a zero in front. */
const wordsOf = (texts: readonly string[]): string[] =>
  (
    texts
      .join('\n')
      .toLowerCase()
      .match(/\d+|[\p{L}\p{M}]+/gu) ?? []
  ).map((word) => (/^\d+$/.test(word) ? String(Number(word)) : word));

/** Labels that the page doesn't need, because a place or a column of people is recognisable without them. */
const SAID_OTHERWISE = ['location', 'role', 'name', 'phone'];

function missing(doc: ImportDoc, kind: ImportKind): string[] {
  const tables = doc.nodes.filter((node) => node.type === 'table');
  const left = wordsOf(saidBy(buildProposal(doc, kind)));
  // One list of all people names a column once.
  const once = new Set([
    ...wordsOf(tables.flatMap(({ rows: [header = []] }) => header)).filter((word) =>
      left.includes(word),
    ),
    ...SAID_OTHERWISE,
  ]);
  const words = wordsOf([...docLines(doc), ...tables.map(({ name = '' }) => name)]);
  return words.filter((word) => {
    const at = left.indexOf(word);
    if (at >= 0) left.splice(at, 1);
    return at < 0 && !once.has(word);
  });
}

it.each(Object.keys(KIND_NAMES) as ImportKind[])(
  'drops no word of a document as a %s',
  async (kind) => {
    await fc.assert(
      fc.property(DOC, (doc) => {
        expect(missing(doc, kind)).toEqual([]);
      }),
      { numRuns: 1500 },
    );
  },
);
