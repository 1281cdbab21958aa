import { describe, expect, it } from 'vitest';
import { aChecklist, aNote } from '@/testing/notes';
import { canFollow, followProgress, liveChecklistState, suggestLockScreen } from './liveChecklist';

const NOW = new Date(2026, 2, 2, 12).getTime();
const list = (texts: readonly string[], fields = {}) =>
  aNote('a', { segments: [aChecklist('l', texts)], ...fields });

describe('a checklist on the lock screen', () => {
  it('shows the items of all its lists', () => {
    const segments = [aChecklist('l', ['Milk', ' ']), aChecklist('m', ['✓ **Bread**'])];
    const note = aNote('a', { title: 'My Note', segments });
    expect(liveChecklistState(note)).toEqual({
      title: 'Checklist',
      items: [
        { id: 'l0', text: 'Milk', done: false },
        { id: 'm0', text: 'Bread', done: true },
      ],
    });
    expect(followProgress(note)).toBe('1 of 2 done');
    expect(liveChecklistState(list([' ']))).toBeNull();
    const other = list(['Milk'], { dayKey: '2026-03-01' });
    expect([canFollow(other, NOW), canFollow({ ...other, pinned: true }, NOW)]).toEqual([
      false,
      true,
    ]);
  });

  it.each([
    ['Groceries', ['a', 'b', 'c'], {}, true],
    ['Groceries', ['a', 'b'], {}, false],
    ['Marketing', ['a', 'b', 'c'], {}, false],
    ['', ['a', 'b', 'c', 'd', 'e'], {}, false],
    ['', ['a', 'b', 'c', 'd', '✓ e'], {}, true],
    ['Groceries', ['a', 'b', 'c'], { followingAny: true }, false],
    ['Groceries', ['a', 'b', 'c'], { dismissed: ['a'] }, false],
  ])('is offered for "%s" with %j and %j: %s', (title, texts, offers, offered) => {
    const none = { dismissed: [], off: false, followingAny: false };
    expect(suggestLockScreen(list(texts, { title }), NOW, { ...none, ...offers })).toBe(offered);
  });
});
