import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Invite } from '../createShareState';
import { isMemberRole } from '../memberRole';
import { orFail } from '../server/orFail';
import { rowsOf } from '../server/rowsOf';
import type { ShareClient, ShareDevice } from '../shareDevice';
import { signedIn } from './signedIn';

type InviteRow = Pick<Invite, 'kind' | 'title' | 'role'> & {
  readonly item_id: string;
  readonly owner: string;
};

type Profile = { readonly id: string; readonly name: string; readonly email: string };

const isInvite = (row: unknown): row is InviteRow =>
  isPlainRecord(row) &&
  [row.item_id, row.title, row.owner, row.kind].every(isText) &&
  isMemberRole(row.role);

const isProfile = (row: unknown): row is Profile =>
  isPlainRecord(row) && [row.id, row.name, row.email].every(isText);

/** The names of users by id. Those without a name have their mail address instead. */
export async function profileNames(
  client: ShareClient,
  ids: readonly string[],
): Promise<ReadonlyMap<string, string>> {
  if (ids.length === 0) return new Map();
  const asked = client.from('profiles').select('id,name,email');
  const profiles = await rowsOf(asked.in('id', [...new Set(ids)]), isProfile);
  return new Map(profiles?.map(({ id, name, email }) => [id, name || email]));
}

/** The user's account for sharing: their profile, and their invites. */
export function createAccount(device: ShareDevice) {
  const { notes, share, reach, forgetSignIn } = device;

  /** Saves the user's name and address on the server, for the people they share with. */
  async function saveProfile(): Promise<void> {
    const account = await signedIn(device);
    if (!account) return;
    const { user, server } = account;
    const { error } = await server.from('profiles').upsert({
      id: user.id,
      email: user.email.toLowerCase(),
      name: notes.getState().settings.shareName,
      updated_at: new Date().toISOString(),
    });
    // `loadInvites` tries again.
    notes.getState().updateSettings({ shareNameUnsent: error !== null });
  }

  async function setShareName(name: string): Promise<void> {
    notes.getState().updateSettings({ shareName: name.trim() });
    await saveProfile();
  }

  /** Signs out on this device. Its notes stay, and `ShareInfo` keeps the account that they are shared from. */
  async function signOut(): Promise<void> {
    share.setState({ user: null, invites: [] });
    await forgetSignIn().catch(() => {});
  }

  async function loadInvites(): Promise<void> {
    const account = await signedIn(device);
    if (!account) return;
    const { server } = account;
    if (notes.getState().settings.shareNameUnsent) await saveProfile();
    const rows = await rowsOf(server.rpc('my_invites'), isInvite);
    if (!rows) return;
    const known = rows.filter(({ kind }) => kind === 'note' || kind === 'page');
    const names = await profileNames(
      server,
      known.map(({ owner }) => owner),
    );
    const invites = known.map(({ item_id, kind, title, role, owner }) => ({
      itemId: item_id,
      kind,
      title,
      from: names.get(owner) || 'Someone',
      ownerId: owner,
      role,
    }));
    if (share.getState().user === account.user) share.setState({ invites });
  }

  /** Rejects with a message for the user, who would otherwise see the invite again later. */
  async function declineInvite({ itemId }: Invite): Promise<void> {
    const { user } = share.getState();
    const server = user && (await reach());
    if (!server) return;
    const rows = server.from('shared_members').delete();
    await orFail(rows.eq('item_id', itemId).eq('email', user.email.toLowerCase()));
    share.setState(({ invites }) => ({
      invites: invites.filter((invite) => invite.itemId !== itemId),
    }));
  }

  return { saveProfile, setShareName, signOut, loadInvites, declineInvite };
}
