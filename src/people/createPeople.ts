import { createAccount } from './account/createAccount';
import { createActions } from './createActions';
import { createMembers } from './createMembers';
import type { ShareDevice } from './shareDevice';
import { createShareSync } from './sync/createShareSync';

/** All that a device does with other people. */
export function createPeople(device: ShareDevice) {
  const account = createAccount(device);
  const members = createMembers(device);
  const sync = createShareSync(device, account.loadInvites);
  const actions = createActions(device, { ...account, ...members, ...sync });
  return { ...account, ...members, ...sync, ...actions };
}
