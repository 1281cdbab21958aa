import { expect, it, vi } from 'vitest';

const written: string[][] = [];
vi.mock('@/platform/testers', () => ({ FOR_TESTERS: true }));
vi.mock('@/platform/timingFile', () => ({
  writeTimings: (json: string) =>
    written.push(JSON.parse(json).map(({ name }: { name: string }) => name)),
}));

it('writes the marks once Today is rendered and no further mark follows', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  const { mark } = await import('./timingMarks');

  for (const name of ['js', 'ready', 'ready']) mark(name);
  vi.advanceTimersByTime(1000);
  expect(written).toEqual([]);

  mark('today-drawn');
  vi.advanceTimersByTime(200);
  mark('calendar-opened');
  vi.advanceTimersByTime(499);
  expect(written).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(written).toEqual([['js', 'ready', 'today-drawn', 'calendar-opened']]);
  vi.useRealTimers();
});
