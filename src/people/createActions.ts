import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { ShareInfo } from '@/model/records';
import { plainAddress } from '@/sharing/addresses';
import { endShare } from '@/sharing/applyDoc';
import { isTooLong } from '@/sharing/isTooLong';
import { readShareDoc } from '@/sharing/readShareDoc';
import { basesIn, withBase } from '@/sharing/shareBases';
import { docFor, docHash } from '@/sharing/shareDoc';
import { boundElsewhere, sharedList } from '@/sharing/sharedItems';
import { type Shareable, setShareInfo, shareInfoOf } from '@/sharing/shareInfo';
import type { createAccount } from './account/createAccount';
import { usesAppleSignIn } from './account/usesAppleSignIn';
import type { createMembers, ShareMember } from './createMembers';
import type { Invite } from './createShareState';
import { orFail } from './server/orFail';
import { plainError } from './server/plainError';
import type { ShareClient, ShareDevice } from './shareDevice';
import type { createShareSync } from './sync/createShareSync';
import { leaveShare } from './sync/leaveShare';
import { sendable } from './sync/saveDoc';

type Others = Pick<ReturnType<typeof createAccount>, 'loadInvites' | 'declineInvite'> &
  Pick<ReturnType<typeof createMembers>, 'refreshMembers'> &
  Pick<ReturnType<typeof createShareSync>, 'pullAccepted' | 'whileUploading'>;

/** Something that another person shares with the user, or an invite to it. */
export type FromOthers = { readonly invite: Invite } | Shareable;

/** The user's actions for sharing: share, stop, accept, block. Each rejects with a message for the user. */
export function createActions(device: ShareDevice, others: Others) {
  const { notes, share, reach, forgetSignIn } = device;
  const infoOf = (item: Shareable) => shareInfoOf(notes.getState().data, item);

  async function signedInOr(sentence: string) {
    const { user } = share.getState();
    const server = user && (await reach());
    if (!server) throw new Error(sentence);
    return { user, server };
  }

  /** Invites people to a note or page. The first invite uploads it to the server. */
  async function shareWith(
    item: Shareable,
    addresses: readonly string[],
    role: ShareMember['role'],
  ): Promise<void> {
    const { user, server } = await signedInOr('Sign in to share.');
    const info =
      infoOf(item) ?? (await others.whileUploading(item, () => begin(server, user.id, item)));
    const members = addresses.map((email) => ({
      item_id: info.id,
      email: plainAddress(email),
      role,
    }));
    await orFail(server.from('shared_members').upsert(members, { onConflict: 'item_id,email' }));
    await others.refreshMembers(item);
  }

  async function begin(server: ShareClient, account: string, item: Shareable): Promise<ShareInfo> {
    const doc = docFor(notes.getState().data, item);
    if (!doc) throw new Error('That note is gone.');
    if (isTooLong(doc)) throw new Error('That’s too long to share. Send a copy instead.');
    const sent = docHash(doc);
    const row = { kind: item.kind, local_id: item.localId, ...sendable(doc) };
    const added: unknown =
      (await findShared(server, account, item, sent)) ??
      (await orFail(server.from('shared_items').insert(row).select('id,version').single()));
    if (!isPlainRecord(added) || !isText(added.id) || !isNumber(added.version)) {
      throw new Error(plainError(''));
    }
    const { id, version } = added;
    const info = { id, mine: true, role: 'owner', with: [], version, sent, account } as const;
    notes.getState().changeNotes((data) => setShareInfo(data, item, info));
    const { data, settings, updateSettings } = notes.getState();
    // The user may have written during the upload. Store the uploaded version as the base, for the next push.
    if (docHash(docFor(data, item)) !== sent) {
      const base = { ...doc, version, sent };
      updateSettings({ shareBases: withBase(basesIn(settings), id, base) });
    }
    return info;
  }

  /**
   * The share of a note or page that isn't marked as shared here. Another device of the user has just shared it, or the
   * response to an earlier upload was lost. A second share would get none of the changes in the first one.
   */
  async function findShared(
    server: ShareClient,
    account: string,
    item: Shareable,
    sent: string,
  ): Promise<unknown> {
    const { kind, localId: local_id } = item;
    const asked = server.from('shared_items').select('id,version,doc');
    const found: unknown = await orFail(asked.match({ owner: account, kind, local_id }));
    const [shared] = Array.isArray(found) ? found : [];
    if (!shared) return null;
    const doc = readShareDoc(Object(shared).doc, item);
    if (doc && doc !== 'newer' && docHash(doc) === sent) return shared;
    throw new Error('Another device of yours has just shared this. Try again in a minute.');
  }

  /** Ends the user's own share for all members, or leaves another person's share. */
  async function stopSharing(item: Shareable): Promise<void> {
    const info = infoOf(item);
    if (!info) return;
    const { user } = share.getState();
    if (boundElsewhere(info, user?.id)) {
      throw new Error(
        'This was shared from a different account. Sign in with that account to stop sharing it.',
      );
    }
    const server = await reach();
    if (server) await orFail(leaveShare(server, info, user?.id));
    notes.getState().changeNotes((data) => endShare(data, item));
  }

  /** Ends all shares of an account on this device. The notes and pages stay. */
  function endAllHere(account: string): void {
    notes.getState().changeNotes((data) =>
      sharedList(data)
        .filter(({ info }) => !boundElsewhere(info, account))
        .reduce(endShare, data),
    );
  }

  async function stopSharingEverything(): Promise<void> {
    const { user, server } = await signedInOr('Sign in first.');
    await orFail(server.rpc('delete_my_shared_data'));
    endAllHere(user.id);
  }

  /** Joins a share. Resolves to the id of its note or page on this device, or null if it couldn't be downloaded. */
  async function acceptInvite({ itemId }: Invite): Promise<string | null> {
    const server = await reach();
    if (!server) return null;
    const { shareName } = notes.getState().settings;
    await orFail(server.rpc('accept_invite', { p_item: itemId, p_name: shareName }));
    share.setState(({ invites }) => ({
      invites: invites.filter((invite) => invite.itemId !== itemId),
    }));
    return others.pullAccepted(itemId);
  }

  /** Blocks a person's invites, and declines or leaves what they shared. */
  async function blockSharer(from: FromOthers): Promise<void> {
    const { server } = await signedInOr('Sign in first.');
    const owner = 'invite' in from ? from.invite.ownerId : await ownerOf(server, from);
    if (!owner) throw new Error('Couldn’t find who shared it. Try again in a moment.');
    await orFail(
      server.from('blocks').upsert({ blocked: owner }, { onConflict: 'blocker,blocked' }),
    );
    if ('invite' in from) await others.declineInvite(from.invite);
    else await stopSharing(from);
    await others.loadInvites();
  }

  async function ownerOf(server: ShareClient, item: Shareable): Promise<string | null> {
    const info = infoOf(item);
    if (!info || info.mine) return null;
    const { data } = await server
      .from('shared_items')
      .select('owner')
      .eq('id', info.id)
      .maybeSingle();
    return isPlainRecord(data) && isText(data.owner) ? data.owner : null;
  }

  /**
   * Deletes the account on the server, and everything shared from it. `appleLeft` is true if the user must end its
   * connection with Apple themselves, which only Apple's devices can do.
   */
  async function deleteAccount(): Promise<{ readonly appleLeft: boolean }> {
    const { user } = share.getState();
    const server = user && (await reach());
    if (!server) return { appleLeft: false };
    const { data } = await server.auth.getUser();
    await orFail(server.rpc('delete_my_account'));
    endAllHere(user.id);
    share.setState({ user: null, invites: [] });
    await forgetSignIn().catch(() => {});
    return { appleLeft: usesAppleSignIn(data.user) };
  }

  return {
    shareWith,
    stopSharing,
    stopSharingEverything,
    acceptInvite,
    blockSharer,
    deleteAccount,
  };
}
