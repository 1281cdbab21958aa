import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ask, type DialogButton, during, leavingButton, tell, useDialogs } from './dialog';

const CANCEL = { label: 'Cancel', kind: 'cancel' } as const;
const DELETE = { label: 'Delete', kind: 'destructive' } as const;

describe('dialogs', () => {
  beforeEach(() => useDialogs.setState([], true));
  afterEach(() => vi.useRealTimers());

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

  it('show the progress of a long task, and can cancel it', async () => {
    vi.useFakeTimers();
    const titles = () => useDialogs.getState().map(({ title, message }) => `${title} ${message}`);
    const quick = during('Reading', async ({ say }) => say('Page 1'));
    vi.advanceTimersByTime(300);
    await quick;
    vi.advanceTimersByTime(1000);
    expect(titles()).toEqual([]);

    const slow = during('Reading', ({ signal, say }) => {
      say('Page 1');
      vi.advanceTimersByTime(1000);
      say('Page 2');
      return new Promise((_, reject) => signal.addEventListener('abort', reject));
    });
    expect(titles()).toEqual(['Reading Page 2']);
    useDialogs.getState()[0]?.answer('Cancel');
    expect(await slow).toBeNull();
    expect(titles()).toEqual([]);
  });

  it.each<[string, readonly DialogButton[], string | undefined]>([
    ['the cancel button, wherever it stands', [DELETE, CANCEL], 'Cancel'],
    ['the only button', [{ label: 'OK' }], 'OK'],
    ['nothing, when a choice has to be made', [{ label: 'Yes' }, { label: 'No' }], undefined],
  ])('are dismissed with %s', (_, buttons, label) => {
    expect(leavingButton({ buttons })?.label).toBe(label);
  });
});
