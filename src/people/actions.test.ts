import { expect, it } from 'vitest';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { openSharing, type SharingDevice } from '@/testing/openSharing';
import { createSignIn } from './account/createSignIn';

const { openDevice, mails } = await openSharing();

const LIST = { kind: 'note', localId: 'list' } as const;
const LAKE = { kind: 'page', localId: 'lake' } as const;

const list = aNote('list', { title: 'Groceries', segments: [aChecklist('l', ['Milk'])] });
const lake = noteData(
  [list, aNote('pack', { pageId: 'lake', title: 'Pack' })],
  [aPage('lake', { title: 'Lake', blockIds: ['pack'] })],
);

const note = (device: SharingDevice, id = 'list') => device.notes().data.blocks[id];

async function firstInvite(device: SharingDevice) {
  await device.loadInvites();
  const [invite] = device.share().invites;
  if (!invite) throw new Error('Nobody invited them.');
  return invite;
}

/** Two people. The first shares a list with the second. */
async function shareList(owner: string, member: string) {
  const [anna, bo] = [await openDevice(owner), await openDevice(member)];
  anna.platform.notes.setState({ data: lake });
  await anna.shareWith(LIST, [` ${member.toUpperCase()}`], 'edit');
  return { anna, bo };
}

it('shares, joins, leaves and joins again, and each user keeps a copy', async () => {
  const { anna, bo } = await shareList('anna@example.com', 'bo@example.com');
  expect(note(anna)?.shared).toMatchObject({ mine: true, with: ['bo@example.com'] });
  expect(await bo.acceptInvite(await firstInvite(bo))).toBe('list');
  expect(bo.share().invites).toEqual([]);
  expect(note(bo)).toMatchObject({ title: 'Groceries', shared: { mine: false, role: 'edit' } });

  await bo.stopSharing(LIST);
  expect(note(bo)).toMatchObject({ title: 'Groceries', pinned: true });
  expect(note(bo)).not.toHaveProperty('shared');
  expect(await anna.listMembers(LIST)).toEqual([]);

  await anna.shareWith(LIST, ['bo@example.com'], 'edit');
  expect(await bo.acceptInvite(await firstInvite(bo))).toBe('list');
  await anna.stopSharing(LIST);
  await bo.refreshAll();
  expect(note(bo)).not.toHaveProperty('shared');
  expect(bo.toasts).toEqual(['A note is no longer shared. Your copy stays.']);
});

it('shows no invites from a blocked user', async () => {
  const { anna, bo } = await shareList('ann@example.com', 'bob@example.com');
  await bo.acceptInvite(await firstInvite(bo));
  await bo.blockSharer(LIST);
  expect(note(bo)).not.toHaveProperty('shared');
  await anna.shareWith(LAKE, ['bob@example.com'], 'view');
  await bo.loadInvites();
  expect(bo.share().invites).toEqual([]);
});

it('deletes an account on the server, and keeps its notes on the phone', async () => {
  const { anna, bo } = await shareList('a@example.com', 'b@example.com');
  await bo.acceptInvite(await firstInvite(bo));
  await anna.shareWith(LAKE, ['b@example.com'], 'edit');
  await anna.stopSharingEverything();
  expect(note(anna)).toEqual({ ...list, updatedAt: expect.any(Number) });
  expect(anna.notes().data.pages.lake).not.toHaveProperty('shared');

  await anna.shareWith(LIST, ['b@example.com'], 'edit');
  expect(await anna.deleteAccount()).toEqual({ appleLeft: false });
  expect(note(anna)).toEqual({ ...list, updatedAt: expect.any(Number) });
  expect(anna.share().user).toBeNull();
  await expect(anna.stopSharingEverything()).rejects.toThrow('Sign in first.');
  await expect(anna.shareWith(LIST, [], 'edit')).rejects.toThrow('Sign in to share.');
  await bo.loadInvites();
  expect(bo.share().invites).toEqual([]);
});

it('changes nothing when the server can’t be reached, or the share is another account’s', async () => {
  const { anna, bo } = await shareList('ada@example.com', 'bea@example.com');
  const invite = await firstInvite(bo);
  bo.line.trouble = 'gone';
  await expect(bo.declineInvite(invite)).rejects.toThrow(/reach Vellumary/);
  expect(bo.share().invites).toEqual([invite]);
  const { data } = anna.notes();
  anna.line.trouble = 'gone';
  await expect(anna.stopSharing(LIST)).rejects.toThrow(/reach Vellumary’s server/);
  await expect(anna.shareWith(LAKE, [], 'edit')).rejects.toThrow(/reach Vellumary/);
  await expect(anna.deleteAccount()).rejects.toThrow(/reach Vellumary/);
  expect(anna.notes().data).toBe(data);
  anna.line.trouble = null;
  await anna.signOut();
  await anna.signIn('eve@example.com');
  await expect(anna.stopSharing(LIST)).rejects.toThrow(/different account/);
});

it('keeps a joined note shared while the user is signed in with another address', async () => {
  const { anna, bo } = await shareList('abe@example.com', 'ben@example.com');
  await bo.acceptInvite(await firstInvite(bo));
  const setTexts = (device: SharingDevice, ...texts: string[]) =>
    device.notes().setSegments('list', () => [aChecklist('l', texts)]);
  setTexts(anna, 'Milk', 'Eggs');
  await anna.refreshAll();
  await bo.refreshAll();
  await bo.signOut();
  await bo.signIn('ben@example.org');
  setTexts(bo, 'Milk', '✓ Eggs');
  await bo.refreshAll();
  expect(note(bo)?.shared).toMatchObject({ mine: false, role: 'edit' });
  expect(bo.toasts).toEqual([]);
  setTexts(anna, 'Flour', 'Eggs');
  await anna.refreshAll();

  // Either the first address signs in again, or the other one is invited, too.
  await bo.signOut();
  await bo.signIn('ben@example.com');
  await bo.refreshAll();
  await anna.refreshAll();
  for (const device of [anna, bo]) {
    expect(note(device)?.segments).toEqual([aChecklist('l', ['Flour', '✓ Eggs'])]);
  }
  await anna.shareWith(LIST, ['ben@example.org'], 'edit');
  await bo.signOut();
  await bo.signIn('ben@example.org');
  await bo.acceptInvite(await firstInvite(bo));
  expect(note(bo)?.shared?.account).toBe(bo.share().user?.id);
  expect(Object.keys(bo.notes().data.blocks)).toEqual(['list']);
});

const signInOn = (device: SharingDevice) =>
  createSignIn(device.platform, device, {
    redirect: 'http://localhost/auth-callback',
    askGoogle: async () => null,
  });

it('signs in with a code, and restores the user’s name', async () => {
  const first = await openDevice('zoe@example.com');
  first.line.trouble = 'gone';
  await first.setShareName('Zoe');
  first.line.trouble = null;
  await first.refreshAll();
  const device = await openDevice();
  const signIn = signInOn(device);
  await signIn.sendSignInCode(' Zoe@Example.com');
  await expect(signIn.verifySignInCode('zoe@example.com', '00 00 00')).rejects.toThrow(
    'That code has expired or isn’t right. Ask for a new one.',
  );
  const code = mails.get('zoe@example.com')?.code ?? '';
  await signIn.verifySignInCode('zoe@example.com', `${code.slice(0, 3)} ${code.slice(3)}`);
  expect(device.share().user?.email).toBe('zoe@example.com');
  expect(device.notes().settings.shareName).toBe('Zoe');
});

it('signs in with a link only on the device that requested it', async () => {
  const [other, device] = [await openDevice(), await openDevice()];
  for (const each of [other, device]) await signInOn(each).sendSignInCode('dee@example.com');
  const link = await fetch(mails.get('dee@example.com')?.link ?? '', { redirect: 'manual' });
  const address = link.headers.get('location') ?? '';
  for (const each of [other, device]) await signInOn(each).followSignInLink(address);
  expect(other.share().user).toBeUndefined();
  expect(device.share().user?.email).toBe('dee@example.com');
  expect([...other.toasts, ...device.toasts]).toEqual([
    'That sign-in link didn’t work. Ask for a new code.',
    'Signed in. You can share now.',
  ]);
});
