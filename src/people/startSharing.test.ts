import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { startSharing } from './startSharing';
import { useShare } from './useShare';
import { withPeople } from './withPeople';

vi.mock('@/platform/build', () => ({ BUILD: { share: {} } }));
vi.mock('@/platform/links', () => ({ onSignInLink: () => () => {} }));
vi.mock('./account/findUser', () => ({ findUser: async () => {} }));
vi.mock('./withPeople', () => ({ withPeople: vi.fn(() => Promise.reject(new Error('offline'))) }));

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(withPeople).mockClear();
  useShare.setState({ user: { id: 'anna', email: 'anna@example.org' } });
});
afterEach(() => void vi.useRealTimers());

it('loads the code of sharing again after a failure, until it is stopped', async () => {
  const stop = startSharing();
  await vi.advanceTimersByTimeAsync(31_000);
  expect(withPeople).toHaveBeenCalledTimes(2);
  stop();
  await vi.advanceTimersByTimeAsync(120_000);
  expect(withPeople).toHaveBeenCalledTimes(2);
});

it('doesn’t load it again if it was stopped while loading', async () => {
  startSharing()();
  await vi.advanceTimersByTimeAsync(120_000);
  expect(withPeople).toHaveBeenCalledTimes(1);
});
