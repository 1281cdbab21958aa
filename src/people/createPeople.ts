import { createAccount } from './createAccount';
import { createMembers } from './createMembers';
import type { ShareDevice } from './shareDevice';

/** All that a device does with other people. */
export const createPeople = (device: ShareDevice) => ({
  ...createAccount(device),
  ...createMembers(device),
});

export type People = ReturnType<typeof createPeople>;
