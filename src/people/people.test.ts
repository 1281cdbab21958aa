import { expect, it } from 'vitest';
import type { ShareInfo } from '@/model/records';
import { aNote, noteData } from '@/testing/notes';
import { openSharing, type SharingDevice } from '@/testing/openSharing';

const { openDevice } = await openSharing();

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

it('invites people, who see by whom and to what, and tells who they are once they joined', async () => {
  const anna = await openDevice('anna@example.com');
  const bo = await openDevice('bo@example.com');
  await anna.setShareName(' Anna ');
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
  await anna.refreshMembers('note', 'n1');
  expect(sharedWith(anna, 'n1')).toEqual(['Bo', 'cy@example.com']);

  await anna.setMemberRole('note', 'n1', 'bo@example.com', 'view');
  await anna.removeMember('note', 'n1', 'cy@example.com');
  expect(sharedWith(anna, 'n1')).toEqual(['Bo']);
  expect(await anna.listMembers('note', 'n1')).toEqual([
    { email: 'bo@example.com', name: 'Bo', role: 'view', joined: true },
  ]);
});
