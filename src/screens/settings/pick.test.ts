import { expect, it, vi } from 'vitest';
import { currentPick, pickFrom } from './pick';

vi.mock('expo-router', () => ({ router: { push: vi.fn() } }));

it('answers each chooser once', async () => {
  const first = pickFrom('Restore', ['Monday', 'Tuesday']);
  const older = currentPick();
  const second = pickFrom('Which month?', ['March', 'March']);
  expect(await first).toBeNull();

  // The older chooser closes only now.
  older?.answer(null);
  const newer = currentPick();
  expect(newer?.title).toBe('Which month?');
  newer?.answer(1);
  newer?.answer(null);
  expect(await second).toBe(1);
  expect(currentPick()).toBeNull();
});
