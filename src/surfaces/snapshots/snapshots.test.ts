import { describe, expect, it } from 'vitest';
import { makeTextSegment } from '@/model/notes/makeBlock';
import { openNotes } from '@/model/pages/openNotes';
import type { Block } from '@/model/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { pageWidgetChoices, pageWidgetSnapshot } from './pageSnapshot';
import { todayChecklist } from './todayChecklist';
import { parseWidgetToggle } from './widgetToggles';

const DAY = '2026-03-02';
const list = aChecklist('l', ['Milk']);

describe('the checklists of a day', () => {
  it.each<[string, string, readonly Partial<Block>[]]>([
    ['Groceries', 'as their note', [{ title: '**Groceries**', segments: [list] }]],
    [
      'Shopping list',
      'as the text above',
      [{ title: 'My Note', segments: [makeTextSegment('Shopping list: '), list] }],
    ],
    ['a'.repeat(28), 'as a note with 28 letters', [{ title: 'a'.repeat(28), segments: [list] }]],
    ['Today', 'if the title is longer', [{ title: 'a'.repeat(29), segments: [list] }]],
    [
      'Today',
      'if there are two',
      [{ title: 'Groceries', segments: [list, aChecklist('m', ['Bread'])] }],
    ],
    [
      'Groceries',
      'if the other one is empty',
      [{ title: 'Groceries', segments: [list, aChecklist('m', [' '])] }],
    ],
    ['Today', 'if there are none', []],
  ])('are called %s %s', (title, _, notes) => {
    const data = noteData(notes.map((fields, index) => aNote(`n${index}`, fields)));
    expect(todayChecklist(openNotes(data), DAY).title).toBe(title);
  });

  it('show open items first, and count all', () => {
    const texts = Array.from({ length: 15 }, (_, index) => `${index < 3 ? '✓ ' : ''}${index}`);
    const data = noteData([aNote('a', { segments: [aChecklist('l', texts)] })]);
    const { items, done, total } = todayChecklist(openNotes(data), DAY);
    expect([items.length, items[0]?.text, done, total]).toEqual([12, '3', 3, 15]);
    expect(items.every((item) => !item.done)).toBe(true);
    expect(todayChecklist(openNotes(data), 'constructor').total).toBe(0);
  });
});

it('reads a tick only from its exact form', () => {
  expect(parseWidgetToggle({ id: 'l0', done: true })).toEqual({
    value: { id: 'l0', done: true },
  });
  const others = [{ id: 'l0', done: 'true' }, { id: 1, done: true }, null, 'l0'];
  expect(new Set(others.map(parseWidgetToggle))).toEqual(new Set(['keep']));
});

describe('a page', () => {
  const numbered = { id: 'n', type: 'numbered' as const, items: [{ id: 'n0', text: 'Fold' }] };
  const text = makeTextSegment('Two\n\n==lines==');
  const segments = [aChecklist('l', ['✓ Socks']), numbered, text];
  const data = noteData(
    [aNote('a', { pageId: 'trip', title: 'Packing', segments }), aNote('b', { pageId: 'diary' })],
    [aPage('trip', { emoji: '🏝️' }), aPage('diary', { title: 'Diary', locked: true })],
  );

  it('is read line by line, up to where there is room', () => {
    const page = pageWidgetSnapshot(openNotes(data), 'trip', 4);
    expect(page).toMatchObject({ state: 'live', title: 'Untitled page', emoji: '🏝️', more: 1 });
    expect(page.state === 'live' && page.lines).toEqual([
      { kind: 'heading', text: 'Packing' },
      { kind: 'item', text: 'Socks', done: true },
      { kind: 'bullet', text: 'Fold' },
      { kind: 'text', text: 'Two' },
    ]);
  });

  it('shows no content when it is locked, missing or not chosen yet', () => {
    const head = { pageId: 'diary', title: 'Diary', emoji: null };
    expect(pageWidgetSnapshot(openNotes(data), 'diary')).toEqual({ state: 'locked', ...head });
    expect(pageWidgetSnapshot(openNotes(data), 'constructor')).toEqual({ state: 'gone' });
    expect(pageWidgetSnapshot(openNotes(data), undefined)).toEqual({ state: 'choose' });
    expect(pageWidgetChoices(data).map(({ locked }) => locked)).toEqual([false, true]);
  });
});
