import { expect, it } from 'vitest';
import { aNote, noteData } from '@/testing/notes';
import { planSync, SYNC_MESSAGES } from './planSync';

const written = (id: string, savedAt: number, v = 3) =>
  JSON.stringify({ v, savedAt, device: id, data: noteData([aNote(id)]), tombstones: {} });
const main = written('main', 5);
const read = (raw: string | null, conflicts: object[] = []) => ({ ok: true, raw, conflicts });
const phone = { syncedBefore: true, localNotes: 3, startFresh: false };
const error = (message: string) => ({ do: 'error', message });
const upload = { do: 'merge', remote: null, resolve: [] };

it.each([
  ['says that the cloud can’t be read', { read: { ok: false } }, error(SYNC_MESSAGES.unreadable)],
  ['says why', { read: { ok: false, message: 'Sign in.' } }, error('Sign in.')],
  ['asks before it fills a cloud that was not empty before', { read: read(null) }, { do: 'ask' }],
  ['fills it when the user agreed', { read: read(null), startFresh: true }, upload],
  ['fills an empty cloud the first time', { read: read(null), syncedBefore: false }, upload],
  [
    'asks when there is nothing anywhere',
    { read: read(null), syncedBefore: false, localNotes: 0 },
    { do: 'ask' },
  ],
  [
    'stops at notes of a newer version',
    { read: read(written('a', 1, 4)) },
    error(SYNC_MESSAGES.newer),
  ],
  ['stops at damaged notes', { read: read('{') }, error(SYNC_MESSAGES.damaged)],
])('%s', (_, found, plan) => {
  expect(planSync({ ...phone, ...found } as Parameters<typeof planSync>[0])).toEqual(plan);
});

it('joins the documents of all devices, and passes over those it can’t read', () => {
  const conflicts = [
    { id: '1', text: written('file', 9), file: true },
    { id: '2', text: written('version', 7), file: false },
    { id: '3', text: written('newer', 7, 4), file: false },
    { id: '4', text: null, file: false },
  ];
  const plan = planSync({
    ...phone,
    read: read(main, conflicts) as Parameters<typeof planSync>[0]['read'],
  });
  expect(plan).toMatchObject({
    do: 'merge',
    resolve: ['2'],
    remote: { device: 'main', savedAt: 9 },
  });
  expect(plan.do === 'merge' && Object.keys(plan.remote?.data.blocks ?? {}).sort()).toEqual([
    'file',
    'main',
    'version',
  ]);
});
