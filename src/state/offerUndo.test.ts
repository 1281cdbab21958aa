import { expect, it } from 'vitest';
import { offerUndo } from './offerUndo';
import { useUI } from './useUI';

it('undoes several deletions, the last one first', () => {
  const back: string[] = [];
  const remove = (note: string) => offerUndo(note, () => back.push(note), { kind: 'delete' });
  offerUndo('moved', () => back.push('moved'));
  for (const note of ['a', 'b', 'c']) remove(note);
  for (let toast = useUI.getState().toast; toast; toast = useUI.getState().toast) {
    useUI.getState().dismissToast(toast.id);
    toast.onAction?.();
  }
  expect(back).toEqual(['c', 'b', 'a']);
});
