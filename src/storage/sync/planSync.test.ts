import { expect, it } from 'vitest';
import { aNote, noteData } from '@/testing/notes';
import { planSync, SYNC_MESSAGES } from './planSync';

const written = (id: string, v = 3) =>
  JSON.stringify({ v, savedAt: 5, device: id, data: noteData([aNote(id)]), tombstones: {} });
/** What the files hold, newest first. */
const cloud = (...texts: readonly (string | null)[]) => {
  const files = texts.map((text, index) => ({
    name: `${index}`,
    version: `${index}`,
    modifiedAt: 5,
    isNeeded: index === 0,
    text,
  }));
  return { readAt: 5, found: files, files };
};
const phone = { syncedBefore: true, here: noteData([aNote('a')]), startFresh: false };
const error = (message: string) => ({ do: 'error', message });
const upload = { do: 'merge', docs: [] };

it.each([
  ['asks before it fills a cloud that was not empty before', {}, { do: 'ask' }],
  ['fills it when the user agreed', { startFresh: true }, upload],
  ['fills an empty cloud the first time', { syncedBefore: false }, upload],
  [
    'asks if neither the device nor the cloud has notes',
    { syncedBefore: false, here: noteData([]) },
    { do: 'ask' },
  ],
  [
    'stops at notes of a newer version',
    { cloud: cloud(written('a', 5)) },
    error(SYNC_MESSAGES.newer),
  ],
  ['stops at damaged notes', { cloud: cloud('{') }, error(SYNC_MESSAGES.damaged)],
  [
    'replaces damaged notes that no device has replaced within a day',
    { cloud: { ...cloud('{'), readAt: 1e8 } },
    upload,
  ],
])('%s', async (_, found, plan) => {
  expect(await planSync({ cloud: cloud(), ...phone, ...found })).toEqual(plan);
});

it('reads the documents of all devices, and skips unreadable ones', async () => {
  const files = cloud(written('main'), written('other'), written('newer', 5), '{', null);
  const plan = await planSync({ ...phone, cloud: files });
  expect(plan.do === 'merge' && plan.docs.map(({ doc }) => doc.device)).toEqual(['main', 'other']);
});
