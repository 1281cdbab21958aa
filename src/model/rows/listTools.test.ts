import { describe, expect, it } from 'vitest';
import { aChecklist, aNote, frozen } from '@/testing/notes';
import type { TextSegment } from '../records';
import {
  convertLists,
  duplicateCount,
  itemKey,
  linesToChecklist,
  removeDuplicates,
} from './listTools';

describe('repeated items', () => {
  it.each(['Milk.', 'milk', 'MILK!!', ' **Milk** ;'])('%s is milk', (text) => {
    expect(itemKey(text)).toBe('milk');
  });

  it('are removed, and the one that stays keeps their ticks', () => {
    const note = frozen(aNote('n', { segments: [aChecklist('list', ['Eggs', '', '✓ eggs', ''])] }));
    const { block, removed } = removeDuplicates(note);
    expect(removed).toBe(1);
    expect(block.segments[0]).toMatchObject({
      items: [{ id: 'list0', text: 'Eggs', done: true }, { id: 'list1' }, { id: 'list3' }],
    });
  });

  it('are counted within one list, not between two', () => {
    const lists = [aChecklist('a', ['Bread']), aChecklist('b', ['Bread', 'bread', 'BREAD'])];
    expect(duplicateCount(aNote('n', { segments: lists }))).toBe(2);
  });
});

it('a checklist remembers its ticks while it is another list', () => {
  const note = frozen(aNote('n', { segments: [aChecklist('list', ['✓ Milk'])] }));
  expect(convertLists(convertLists(note, 'bullets'), 'checklist')).toEqual(note);
});

describe('selected lines', () => {
  const text = (words: string): TextSegment => ({ id: 't', type: 'text', text: words });
  /** The parts into which a text is split when the words between two bars are selected. */
  const split = (marked: string) => {
    const [before = '', selected = '', after = ''] = marked.split('|');
    const start = before.length;
    const made = linesToChecklist(text(before + selected + after), start, start + selected.length);
    return made?.map((part) =>
      part.type === 'checklist'
        ? part.items.map(({ text: words, done }) => (done ? `✓ ${words}` : words))
        : part.type === 'text' && part.text,
    );
  };

  it.each([
    ['become items without their markers', '|- [x] Milk\n2) Bread|', [['✓ Milk', 'Bread']]],
    [
      'leave the text around them',
      'Shop\nMi|lk\nBr|ead\nThen home',
      ['Shop', ['Milk', 'Bread'], 'Then home'],
    ],
    ["don't take in a line that only begins", '|Milk\nBread\n|Home', [['Milk', 'Bread'], 'Home']],
    ['stay text when there is only one', 'Mi|l|k\nBread', undefined],
  ])('%s', (_, marked, parts) => {
    expect(split(marked)).toEqual(parts);
  });
});
