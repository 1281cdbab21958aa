// A device of a person who shares notes with others. It has no realtime channel: the storm decides when it pulls.
import { createPeople } from '@/people/createPeople';
import { createShareState } from '@/people/createShareState';
import { openConnection } from '@/people/server/openConnection';
import type { ShareClient } from '@/people/shareDevice';
import type { Files } from '@/platform/files/types';
import type { Cloud } from '@/testing/cloud';
import { startDevice } from '../sync/device.ts';
import type { Network } from './network.ts';

type Place = {
  readonly email: string;
  readonly folder: string;
  readonly network: Network;
  readonly cloud: Pick<Cloud, 'fetch'>;
  readonly off: number;
  /** The device's key-value storage, which has the sign-in. */
  readonly kept: Map<string, string>;
  readonly files: Files;
};

export async function startSharer(place: Place) {
  const { email, folder, network, cloud, off, kept, files } = place;
  const device = await startDevice({ folder, files, cloud, off, account: email });
  device.releaseAll();
  const { line, url } = network.openLine();
  let isAlive = true;
  const connection = openConnection(
    { url, key: 'local' },
    {
      keyValue: {
        get: async (key) => kept.get(key) ?? null,
        set: async (key, value) => void kept.set(key, value),
        keys: async () => [...kept.keys()],
        remove: async (keys) => {
          for (const key of keys) kept.delete(key);
        },
      },
      secrets: {
        get: async (key) => kept.get(`secret ${key}`) ?? null,
        set: async (key, value) => void kept.set(`secret ${key}`, value),
        remove: async (key) => void kept.delete(`secret ${key}`),
      },
      onAppState: () => () => {},
    },
  );
  const client = (await connection.client()) as ShareClient;
  void client.auth.stopAutoRefresh();
  const share = createShareState(true);
  const writing: { in: string | null } = { in: null };
  const people = createPeople({
    notes: device.store,
    share,
    ...connection,
    client: () => (isAlive ? connection.client() : new Promise(() => {})),
    reach: () => (isAlive ? connection.reach() : new Promise(() => {})),
    editing: () => writing.in,
    focusedKey: () => null,
    offersUndo: () => false,
    onEditingEnd: () => () => {},
    onAppState: () => () => {},
    syncDevices: () => void device.run((sync) => sync.syncNow()),
    showToast: () => {},
  });

  const { data } = await client.auth.getSession();
  let user = data.session?.user;
  if (!user) {
    await client.auth.signInWithOtp({ email });
    const token = network.codes.get(email) ?? '';
    const answer = await client.auth.verifyOtp({ email, token, type: 'email' });
    if (!answer.data.user) throw new Error(`${email} can't sign in: ${answer.error?.message}`);
    user = answer.data.user;
  }
  share.setState({ user: { id: user.id, email } });
  Object.assign(line, { isBad: true, isSlow: true });

  return {
    ...device,
    ...people,
    email,
    userId: user.id,
    sharing: share.getState,
    client,
    line,
    write: (noteId: string | null) => {
      writing.in = noteId;
      device.edit(noteId !== null);
    },

    async end() {
      isAlive = false;
      await device.kill();
    },
  };
}

export type Sharer = Awaited<ReturnType<typeof startSharer>>;
