import { beforeEach, describe, expect, it } from 'vitest';
import { type ToastKind, useUI } from './useUI';

const ui = () => useUI.getState();
beforeEach(() => useUI.setState(useUI.getInitialState(), true));

describe('toasts', () => {
  const show = (name: string) => {
    const kinds: Record<string, ToastKind> = { i: 'info', s: 'smart', d: 'delete', u: 'info' };
    const kind = kinds[name[0] ?? ''] ?? 'fun';
    const inPassing = name.startsWith('p');
    const unasked = name.startsWith('u');
    ui().showToast({ kind, message: name, durationMs: 1, inPassing, unasked });
  };
  const onScreen = () => ui().toast?.message ?? '';
  const dismiss = () => ui().dismissToast(ui().toast?.id ?? 0);

  // The letters are the kinds of toasts, with p for those `inPassing`, and u for those `unasked`. `seen` has the toast on the screen after
  // all were shown, and then after each dismissal.
  it.each([
    ['a playful toast shows at once when there is no other', ['f1'], ['f1', '']],
    ['a playful toast waits, and survives a replacement', ['i1', 'f1', 'i2'], ['i2', 'f1', '']],
    ['a deletion is cut short only by a deletion', ['d1', 'i1', 'd2'], ['d2', 'i1', '']],
    ['a deletion replaces anything else', ['s1', 'd1'], ['d1', '']],
    ['a toast in passing never waits', ['f1', 'p1', 'f2'], ['f1', 'f2', '']],
    ['any toast replaces one in passing', ['p1', 'p2', 'f1'], ['f1', '']],
    ['an unasked toast waits', ['s1', 'u1'], ['s1', 'u1', '']],
    ['an unasked toast returns after a replacement', ['u1', 'f1', 's1'], ['s1', 'u1', 'f1', '']],
    ['waiting toasts come in order', ['d1', 's1', 'f1', 'i1'], ['d1', 's1', 'f1', 'i1', '']],
  ])('%s', (_, shown, seen) => {
    shown.forEach(show);
    const [last, ...rest] = seen;
    expect(onScreen()).toBe(last);
    for (const message of rest) {
      dismiss();
      expect(onScreen()).toBe(message);
    }
  });

  it('keeps a waiting playful toast until no sheet and no dialog is open', () => {
    for (const name of ['d1', 'f1', 'i1']) show(name);
    const closeSheet = ui().cover();
    const closeDialog = ui().cover();
    dismiss();
    expect(onScreen()).toBe('i1');
    dismiss();
    closeDialog();
    expect(onScreen()).toBe('');
    closeSheet();
    expect(onScreen()).toBe('f1');
  });

  it('ignores the end of a toast that was already replaced', () => {
    show('i1');
    const replaced = ui().toast?.id ?? 0;
    show('i2');
    ui().dismissToast(replaced);
    expect(onScreen()).toBe('i2');
  });
});

describe('editing', () => {
  const note = { blockId: 'a', dayKey: '2026-03-01' };

  it('keeps the changed segments while the same note is edited', () => {
    ui().startEditing(note);
    ui().markEdited('s1');
    const changed = ui().editedSegIds;
    ui().markEdited('s1');
    ui().startEditing(note, 'title');
    expect(ui().editedSegIds).toBe(changed);
    ui().startEditing({ ...note, blockId: 'b' });
    expect(ui().editedSegIds.size).toBe(0);
  });

  it('keeps a request for the keyboard made just before editing starts', () => {
    ui().requestFocus('row', { start: 1, end: 2 }, true);
    ui().startEditing(note);
    expect(ui().pendingFocus).toEqual({
      key: 'row',
      selection: { start: 1, end: 2 },
      visible: true,
    });
  });

  it('closes the block picker when a field gets the focus, not when one loses it', () => {
    const picker = { height: 300, returnKey: 'row' };
    ui().setPicker(picker);
    ui().setFocused(null);
    expect(ui().picker).toBe(picker);
    ui().setFocused('row');
    expect(ui().picker).toBeNull();
  });

  it('remembers the keyboard’s height while it is hidden', () => {
    ui().setKeyboardHeight(310);
    ui().setKeyboardHeight(0);
    expect(ui()).toMatchObject({ keyboardHeight: 0, lastKeyboardHeight: 310 });
  });
});
