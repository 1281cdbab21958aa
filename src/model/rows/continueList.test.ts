import { describe, expect, it } from 'vitest';
import { aChecklist, frozen } from '@/testing/notes';
import { continueList } from './continueList';

describe('lists', () => {
  it('go on after the focused item', () => {
    const list = frozen(aChecklist('x', ['a', '']));
    const next = continueList(list, 'checklist', 'x0');
    expect(next?.segment).toMatchObject({
      items: [{ id: 'x0' }, { id: next?.focusId, done: false }, { id: 'x1' }],
    });
    expect(continueList(list, 'checklist', 'x1')).toEqual({ segment: list, focusId: 'x1' });
    expect(continueList(list, 'bullets', 'x0')).toBeNull();
    expect(continueList(list, 'checklist', '')).toBeNull();
  });
});
