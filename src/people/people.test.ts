import { expect, it, vi } from 'vitest';
import type { ShareInfo } from '@/model/records';
import { aNote, noteData } from '@/testing/notes';
import { openSharing, type SharingDevice, type Trouble } from '@/testing/openSharing';

const { openDevice } = await openSharing();

const NOTE = { kind: 'note', localId: 'n1' } as const;

/** Puts a note on the server, marks it as shared here, and invites people to it. */
async function share(device: SharingDevice, noteId: string, ...emails: readonly string[]) {
  const { client, platform } = device;
  const doc = { format: 1, kind: 'note', block: { id: noteId } };
  const item = { kind: 'note', local_id: noteId, title: 'Groceries', doc };
  const inserted = client.from('shared_items').insert(item).select('id,version');
  const { data } = await inserted.single<{ id: string; version: number }>().throwOnError();
  const shared: ShareInfo = { ...data, mine: true, role: 'owner', with: [], sent: '' };
  platform.notes.setState({ data: noteData([aNote(noteId, { shared })]) });
  const members = emails.map((email) => ({ item_id: shared.id, email, role: 'edit' }));
  await client.from('shared_members').upsert(members, { onConflict: 'item_id,email' });
  return shared.id;
}

const sharedWith = (device: SharingDevice, noteId: string) =>
  device.notes().data.blocks[noteId]?.shared?.with;

it('shows invited users the owner and the title, and shows the owner their current names once they have joined', async () => {
  const anna = await openDevice('anna@example.com');
  const bo = await openDevice('bo@example.com');
  // The mark at the end of the name would reverse the text after it.
  await anna.setShareName(' Anna\u202e ');
  await bo.setShareName('Bo');
  const itemId = await share(anna, 'n1', 'bo@example.com', 'cy@example.com');

  await bo.loadInvites();
  const invite = {
    itemId,
    kind: 'note',
    title: 'Groceries',
    from: 'Anna',
    ownerId: anna.share().user?.id,
    role: 'edit',
  };
  expect(bo.share().invites).toEqual([invite]);
  await bo.client.rpc('accept_invite', { p_item: itemId, p_name: 'Bo' });
  await anna.refreshMembers(NOTE);
  expect(sharedWith(anna, 'n1')).toEqual(['Bo', 'cy@example.com']);
  await bo.setShareName('Bob');
  await anna.refreshMembers(NOTE);
  expect(sharedWith(anna, 'n1')).toEqual(['Bob', 'cy@example.com']);

  await anna.setMemberRole(NOTE, 'bo@example.com', 'view');
  await anna.removeMember(NOTE, 'cy@example.com');
  expect(sharedWith(anna, 'n1')).toEqual(['Bob']);
  expect(await anna.listMembers(NOTE)).toEqual([
    { email: 'bo@example.com', name: 'Bob', role: 'view', joined: true },
  ]);
});

const UNREACHED = 'Couldn’t reach Vellumary’s server. Check your connection and try again.';

const { now } = Date;
let passed = 0;

/** Moves the clock by hours, after which the client must refresh its token. */
function waitForHours(): void {
  passed += 3 * 3_600_000;
  vi.spyOn(Date, 'now').mockImplementation(() => now() + passed);
}

it.each<[Trouble, hours: '' | ' for hours', message: string]>([
  ['gone', '', UNREACHED],
  ['gone', ' for hours', UNREACHED],
  ['nonsense', '', UNREACHED],
  ['full', '', 'Something went wrong. Try again in a moment.'],
])('changes nothing while the server is %s%s, and says “%s”', async (trouble, hours, message) => {
  const device = await openDevice(`${trouble}${hours.length}@example.com`);
  await share(device, 'n1', 'bo@example.com');
  await device.refreshMembers(NOTE);
  const { data } = device.notes();
  device.line.trouble = trouble;
  if (hours) waitForHours();

  const start = performance.now();
  void device.loadInvites();
  await device.refreshMembers(NOTE);
  expect(await device.listMembers(NOTE)).toEqual([]);
  const changed = device.setMemberRole(NOTE, 'bo@example.com', 'view');
  await expect(changed).rejects.toThrow(message);
  expect(device.notes().data).toBe(data);
  expect(await device.platform.lastUser()).toEqual(device.share().user);

  device.line.trouble = null;
  await expect.poll(() => device.listMembers(NOTE), { timeout: 20_000 }).toHaveLength(1);

  device.line.trouble = trouble;
  if (hours) waitForHours();
  await device.signOut();
  expect(device.share().user).toBe(null);
  expect([...device.kept.keys()]).not.toContain('sealed:vellumary-sign-in');
  expect(performance.now() - start).toBeLessThan(20_000);
});
