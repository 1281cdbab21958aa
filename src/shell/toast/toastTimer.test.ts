import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { startToastTimer } from './toastTimer';

describe('the time of a toast', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it.each([
    { touchedAfter: 3000, left: 5000 },
    { touchedAfter: 7700, left: 1500 },
  ])(
    'stops while the user holds the toast: $left ms stay after $touchedAfter',
    ({ touchedAfter, left }) => {
      const done = vi.fn();
      const timer = startToastTimer(8000, done);
      vi.advanceTimersByTime(touchedAfter);
      timer.pause();
      vi.advanceTimersByTime(60_000);
      timer.resume();
      vi.advanceTimersByTime(left - 1);
      expect(done).not.toHaveBeenCalled();
      vi.advanceTimersByTime(1);
      expect(done).toHaveBeenCalledOnce();
    },
  );

  it('can be extended for users who need longer, also while they hold the toast', () => {
    const done = vi.fn();
    const timer = startToastTimer(8000, done);
    vi.advanceTimersByTime(1000);
    timer.extend(12_000);
    timer.pause();
    timer.extend(10_000);
    vi.advanceTimersByTime(60_000);
    timer.resume();
    vi.advanceTimersByTime(28_999);
    expect(done).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(done).toHaveBeenCalledOnce();
  });

  it('doesn’t run out once it is stopped', () => {
    const done = vi.fn();
    startToastTimer(8000, done).stop();
    vi.advanceTimersByTime(60_000);
    expect(done).not.toHaveBeenCalled();
  });
});
