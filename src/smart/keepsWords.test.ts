import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { makeBlock } from '@/model/notes/makeBlock';
import type { Block, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { analyzeAll } from './analysis/analyzeAll';
import type { SegmentProposal } from './analysis/proposal';
import { emphasize } from './emphasis';
import { applySmartFormat } from './smartFormat';
import { undoSmartFormat } from './undoSmartFormat';

// Whatever is typed, its words survive: these texts are made of all that the analysis looks for, in
// any order.

const THINGS = fc
  .array(
    fc.constantFrom(
      ...[
        'milk',
        'eggs',
        'Anna',
        'call mum',
        'buy',
        'petrol',
        '🥛',
        '👩‍👩‍👧',
        'left',
        'fed the cat',
        'été',
      ],
      ...[
        'lands 11am',
        'with Tom',
        'Gate B12',
        '2 kg',
        '1,200',
        '**7pm**',
        '*soft*',
        '2*3',
        'snake_case',
        '牛乳',
      ],
    ),
    { minLength: 1, maxLength: 4 },
  )
  .map((words) => words.join(' '));
const TIMES = ['7am', '9:30', '7.15', 'noon', '9-10am', 'Mon', 'Tuesday', 'Wed 3', '00:10', '8'];
const AMOUNTS = ['$5', '4.50', '20', '-20', '€1,200', '2024', '45 bucks'];
const MARKS = ['- ', '-', '1. ', '2. ', 'a) ', '[ ] ', '[x] ', '• ', '-> '];
const LABELS = [
  'Shopping',
  'Total',
  'Step 1',
  'Step 2',
  'Pros',
  'Cons',
  'Budget',
  'Monday',
  'Score',
];

const joined = (...parts: fc.Arbitrary<string>[]) => fc.tuple(...parts).map((all) => all.join(''));
const oneOf = (texts: readonly string[]) => fc.constantFrom(...texts);
const LINES = [
  joined(oneOf(TIMES), oneOf([' ', ' - ', ': ', ' · ', ' | ']), THINGS),
  joined(THINGS, oneOf([' at ', ' @ ', ' ']), oneOf(TIMES)),
  joined(THINGS, oneOf([' ', ': ', ' - ', ' = ']), oneOf(AMOUNTS)),
  joined(oneOf(MARKS), THINGS),
  joined(oneOf(LABELS), oneOf([':', ': ', ' ']), THINGS, oneOf([', ', ' and ', '; ', ' ']), THINGS),
  joined(THINGS, fc.constant(', '), THINGS, oneOf([' and ', ', then ', '. ']), THINGS),
];
const TEXT = fc
  .tuple(
    fc.option(THINGS, { nil: '' }),
    fc.oneof(...LINES.map((line) => fc.array(line, { minLength: 1, maxLength: 5 }))),
    fc.oneof(fc.constant(''), ...LINES),
    oneOf(['\n', '\n', '\n\n', ', ', ' and ']),
  )
  .map(([heading, lines, more, joint]) => [heading, lines.join(joint), more].join('\n').trim());

const tokens = (text: string): string[] =>
  text.toLowerCase().match(/\d+|[\p{L}\p{M}]+|\p{Extended_Pictographic}/gu) ?? [];

function textsIn(proposal: SegmentProposal): string[] {
  const { intro = '', items } = proposal;
  const rows = items.flatMap(({ label, text, count, amount }) => [label, text, count, amount]);
  return [intro, ...rows.map((text) => String(text ?? ''))];
}

/** Lead-ins, conjunctions and list numbers, which a list replaces. */
const TAKEN_OUT = new Set('and then at am pm buy total step a b x 1 2 3'.split(' '));

const NOW = new Date(2027, 2, 10, 14).getTime();

function noteOf(text: string): Block {
  const segments: Segment[] = [{ id: 'typed', type: 'text', text }];
  return { ...makeBlock('text', '2027-03-10', NOW), id: 'note', segments };
}

describe('any typed text', () => {
  it('keeps every word, number and emoji when Smart Format changes it', async () => {
    await fc.assert(
      fc.property(TEXT, (typed) => {
        const left = tokens(typed);
        const found = analyzeAll(typed) ?? [];
        for (const token of found.flatMap(textsIn).flatMap(tokens)) {
          const at = left.indexOf(token);
          if (at >= 0) left.splice(at, 1);
        }
        return found.length === 0 || left.every((token) => TAKEN_OUT.has(token));
      }),
      { numRuns: 3000 },
    );
  });

  it('keeps its items in order', async () => {
    await fc.assert(
      fc.property(TEXT, (typed) => {
        const source = typed.replaceAll('**', '');
        let cursor = 0;
        for (const { text } of (analyzeAll(typed) ?? []).flatMap(({ items }) => [...items])) {
          const at = source.indexOf(text.replaceAll('**', ''), cursor);
          expect(at).toBeGreaterThanOrEqual(cursor);
          cursor = at;
        }
      }),
      { numRuns: 3000 },
    );
  });

  it('is restored exactly by one Undo, with its title', async () => {
    await fc.assert(
      fc.property(TEXT, fc.boolean(), (typed, page) => {
        const note = { ...noteOf(typed), ...(page && { pageId: 'page' }) };
        const data = { blocks: { note }, days: {}, pages: {} };
        const options = { bold: true, links: true, titles: { today: '2027-03-10' }, now: NOW };
        const made = applySmartFormat(data, 'note', ['typed'], options);
        const back = undoSmartFormat(made.data, made.undo, NOW);
        const typedAgain = made.undo.length > 0 ? { smartFormatOptOut: true } : {};
        expect(back.blocks.note).toEqual({
          ...note,
          segments: [{ ...note.segments[0], ...typedAgain }],
        });
      }),
      { numRuns: 2000 },
    );
  });

  it('has the same words in bold, and is formatted only once', async () => {
    await fc.assert(
      fc.property(TEXT, (typed) => {
        const bold = emphasize(typed)?.text ?? typed;
        expect(visibleText(bold)).toBe(visibleText(typed));
        expect(emphasize(bold)).toBeNull();
        expect(analyzeAll(bold) === null).toBe(analyzeAll(typed) === null);
      }),
      { numRuns: 3000 },
    );
  });
});
