import { expect, it, vi } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist } from '@/testing/notes';
import { convertLastLine } from './changeText';

vi.mock('@/platform/haptics', () => ({}));

const parts = (text: string, onPage: boolean, readsTitle = true) =>
  convertLastLine([{ id: 't', type: 'text', text }], 't', { onPage, readsTitle })?.segments.map(
    (segment) => (segment.type === 'text' ? `text ${segment.text}` : segment.type),
  );

it.each([
  ['Ideas\n- ', false, ['text Ideas', 'bullets']],
  ['[ ] ', false, ['checklist']],
  ['Plan\n# ', true, ['text Plan', 'heading']],
  ['Plan\n---', true, ['text Plan', 'divider', 'text ']],
  ['Plan\n# ', false, undefined],
  ['Buy - ', false, undefined],
])('converts the last line of %j, on a page: %s', (text, onPage, expected) => {
  expect(parts(text, onPage)).toEqual(expected);
});

it('begins a checklist with a dash below the title of one', () => {
  expect(parts('Call Ana\n**Shopping**\n\n- ', false)).toEqual([
    'text Call Ana\n**Shopping**\n',
    'checklist',
  ]);
  expect(parts('Shopping\n1. ', false)).toEqual(['text Shopping', 'numbered']);
  for (const above of ['Ideas', 'Shopping:', 'Shopping done.']) {
    expect(parts(`${above}\n- `, false)).toEqual([`text ${above}`, 'bullets']);
  }
  expect(parts('Shopping\n- ', false, false)).toEqual(['text Shopping', 'bullets']);

  const groups: Segment[] = [aChecklist('list', ['Milk']), { id: 't', type: 'text', text: '- ' }];
  const options = { onPage: false, readsTitle: true };
  const types = convertLastLine(groups, 't', options)?.segments.map(({ type }) => type);
  expect(types).toEqual(['checklist', 'checklist']);
});
