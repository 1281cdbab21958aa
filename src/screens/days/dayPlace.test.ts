import { beforeEach, describe, expect, it, vi } from 'vitest';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';
import { dayPlace } from './dayPlace';

// Adding a note opens it, which needs a screen.
vi.mock('./addNote', () => ({ addNoteBelow() {} }));

const DAY = '2026-03-02';
const stored = () => useNotes.getState().data.days[DAY]?.join(' ');

describe('moving a note on its day', () => {
  beforeEach(() => {
    const pinned = { pinned: true };
    const notes = [aNote('A'), aNote('p1', pinned), aNote('p2', pinned), aNote('B'), aNote('C')];
    useNotes.setState({ data: noteData(notes) });
  });

  it('drops it in the place of the other note, past hidden ones', () => {
    dayPlace(DAY, true).moveOnto('A', 'B');
    expect(stored()).toBe('p1 p2 B A C');
  });

  it('moves past the next visible note with each step', () => {
    dayPlace(DAY, true).moveBy('A', 1)?.();
    expect(stored()).toBe('p1 p2 B A C');
    dayPlace(DAY, true).moveBy('A', -1)?.();
    expect(stored()).toBe('p1 p2 A B C');
  });

  it('counts pinned notes on every other day, where they are shown', () => {
    dayPlace(DAY, false).moveBy('A', 1)?.();
    expect(stored()).toBe('p1 A p2 B C');
  });

  it.each([
    ['above the first', 'A', -1],
    ['below the last', 'C', 1],
    ['a note that is gone', 'x', 1],
  ] as const)('leaves the list as it is for a step %s', (_, id, step) => {
    const before = useNotes.getState().data;
    dayPlace(DAY, true).moveBy(id, step)?.();
    expect(useNotes.getState().data).toBe(before);
  });
});
