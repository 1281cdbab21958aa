import { createAccount } from './createAccount';
import { createMembers } from './createMembers';
import { createShareSync } from './createShareSync';
import type { ShareDevice } from './shareDevice';

/** All that a device does with other people. */
export function createPeople(device: ShareDevice) {
  const account = createAccount(device);
  return {
    ...account,
    ...createMembers(device),
    ...createShareSync(device, account.loadInvites),
  };
}

export type People = ReturnType<typeof createPeople>;
