import { expect, it } from 'vitest';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { coverChecklist, coverPage, hideOutside } from './covers';

it.each([
  [{}, false],
  [{ lockRuvo: true }, true],
  [{ lockRuvo: true, lockHideOutside: false }, false],
])('with %j, words are hidden outside: %s', (choice, hidden) => {
  expect(hideOutside({ ...DEFAULT_SETTINGS, ...choice })).toBe(hidden);
});

it('leaves no word of a note in a covered widget', () => {
  const item = { id: 'i', blockId: 'b', segId: 's', text: 'Secret', done: true };
  const head = { pageId: 'p', title: 'Secret', emoji: '🤫' };
  const list = { day: '2026-03-14', title: 'Secret', items: [item], done: 1, total: 1 };
  const lines = [{ kind: 'text', text: 'Secret' }] as const;
  const covered = [
    coverChecklist(list),
    coverPage({ state: 'live', ...head, lines, more: 2 }),
    coverPage({ state: 'locked', ...head }),
  ];
  expect(JSON.stringify(covered)).not.toMatch(/Secret|🤫/);
  expect(covered[1]).toEqual({ state: 'locked', pageId: 'p', title: 'Vellumary', emoji: null });

  const gone = { state: 'gone' } as const;
  expect(coverPage(gone)).toBe(gone);
});
