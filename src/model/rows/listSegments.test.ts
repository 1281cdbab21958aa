import { describe, expect, it } from 'vitest';
import { aChecklist, frozen } from '@/testing/notes';
import { makeTextSegment } from '../notes/makeBlock';
import { continueList, setListKind } from './listSegments';

describe('lists', () => {
  it('change their kind with their items', () => {
    const list = aChecklist('x', ['✓ a']);
    const text = makeTextSegment();
    const bullets = setListKind(list, 'bullets');
    expect(bullets).toEqual({ id: 'x', type: 'bullets', items: [{ id: 'x0', text: 'a' }] });
    expect(setListKind(bullets, 'checklist')).toEqual(aChecklist('x', ['a']));
    expect(setListKind(text, 'bullets')).toBe(text);
  });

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
