import { beforeEach, describe, expect, it } from 'vitest';
import { ask, type DialogButton, leavingButton, tell, useDialogs } from './dialog';

const CANCEL = { label: 'Cancel', kind: 'cancel' } as const;
const DELETE = { label: 'Delete', kind: 'destructive' } as const;

describe('dialogs', () => {
  beforeEach(() => useDialogs.setState([], true));

  it('wait for each other, and each caller gets its own answer', async () => {
    const first = ask('Delete the day?', '', [CANCEL, DELETE]);
    const second = tell('Saved', 'All is well.');
    expect(useDialogs.getState().map(({ title }) => title)).toEqual(['Delete the day?', 'Saved']);

    useDialogs.getState()[0]?.answer('Delete');
    expect(await first).toBe('Delete');
    expect(useDialogs.getState().map(({ title }) => title)).toEqual(['Saved']);

    useDialogs.getState()[0]?.answer('OK');
    await second;
    expect(useDialogs.getState()).toEqual([]);
  });

  it.each<[string, readonly DialogButton[], string | undefined]>([
    ['the cancel button, wherever it stands', [DELETE, CANCEL], 'Cancel'],
    ['the only button', [{ label: 'OK' }], 'OK'],
    ['nothing, when a choice has to be made', [{ label: 'Yes' }, { label: 'No' }], undefined],
  ])('take leaving for %s', (_, buttons, label) => {
    expect(leavingButton({ buttons })?.label).toBe(label);
  });
});
