import { createAccount } from './account/createAccount';
import { createActions } from './createActions';
import { createMembers } from './createMembers';
import type { ShareDevice } from './shareDevice';
import { createShareSync } from './sync/createShareSync';

/** Everything for sharing on one device: account, members, sync and actions. */
export function createPeople(device: ShareDevice) {
  const account = createAccount(device);
  const members = createMembers(device);
  const sync = createShareSync(device, account.loadInvites);
  const actions = createActions(device, { ...account, ...members, ...sync });
  return { ...account, ...members, ...sync, ...actions };
}
