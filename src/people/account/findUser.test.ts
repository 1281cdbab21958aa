import { expect, it, vi } from 'vitest';
import { connection } from '../server/shareClient';
import { useShare } from '../useShare';
import { findUser } from './findUser';

vi.mock('@/platform/build', () => ({ BUILD: { share: {} } }));
vi.mock('../server/shareClient', () => ({
  hasSignedIn: async () => true,
  connection: { lastUser: vi.fn() },
}));

it('finds the signed-in user later when the code that reads the sign-in couldn’t be loaded', async () => {
  vi.useFakeTimers();
  const anna = { id: 'anna', email: 'anna@example.org' };
  vi.mocked(connection.lastUser)
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue(anna);
  await findUser();
  expect(useShare.getState().user).toBeNull();
  await vi.advanceTimersByTimeAsync(31_000);
  expect(useShare.getState().user).toEqual(anna);
  vi.useRealTimers();
});
