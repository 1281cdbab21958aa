import { expect, it } from 'vitest';
import { focusKeys } from '@/model/notes/focusKeys';
import { aChecklist, aNote } from '@/testing/notes';
import { leavesField } from './leavesField';

const text = (words: string) => ({ id: 't', type: 'text', text: words }) as const;
const before = aNote('n', { title: 'List', segments: [text('Hello'), aChecklist('l', ['Milk'])] });

it.each([
  [
    'a row was added beside it',
    focusKeys.item('l0'),
    { segments: [text('Hello'), aChecklist('l', ['Milk', 'Figs'])] },
    true,
  ],
  [
    'the row has other words',
    focusKeys.item('l0'),
    { segments: [text('Hello'), aChecklist('l', ['Oats'])] },
    false,
  ],
  [
    'the row is gone',
    focusKeys.item('l0'),
    { segments: [text('Hello'), aChecklist('l', [])] },
    false,
  ],
  [
    'the text has other words',
    focusKeys.seg('t'),
    { segments: [text('Bye'), aChecklist('l', ['Milk'])] },
    false,
  ],
  ['another part has', focusKeys.seg('t'), { title: 'Lists', segments: [text('Hello')] }, true],
  ['the title has', focusKeys.title('n'), { title: 'Lists' }, false],
  ['the field is of another note', focusKeys.item('x'), {}, false],
])('tells whether a field can stay as it is when %s', (_, key, change, stays) => {
  expect(leavesField(before, { ...before, ...change }, key)).toBe(stays);
});
