import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { type Shareable, setShareInfo, shareInfoOf } from '@/sharing/shareInfo';
import { isMemberRole, type MemberRole } from './memberRole';
import { plainError } from './server/plainError';
import { rowsOf } from './server/rowsOf';
import type { ShareClient, ShareDevice } from './shareDevice';

/** A person with whom a note or page is shared. */
export type ShareMember = {
  readonly email: string;
  /** Empty if they have none. */
  readonly name: string;
  readonly role: MemberRole;
  /** Whether they accepted the invite. */
  readonly joined: boolean;
};

type MemberRow = Omit<ShareMember, 'joined'> & { readonly status: string };

const isMember = (row: unknown): row is MemberRow =>
  isPlainRecord(row) && isText(row.email) && isText(row.name) && isMemberRole(row.role);

/** The people with whom a note or page is shared. */
export function createMembers({ notes, share, reach }: ShareDevice) {
  const infoOf = (item: Shareable) => shareInfoOf(notes.getState().data, item);

  /** The members, in the order in which they were invited. Empty if the server can't be reached. */
  const listMembers = async (item: Shareable): Promise<readonly ShareMember[]> =>
    (await readMembers(item)) ?? [];

  async function readMembers(item: Shareable): Promise<readonly ShareMember[] | null> {
    const server = await reach().catch(() => null);
    const info = infoOf(item);
    if (!server || !info) return null;
    const asked = server.from('shared_members').select('email,name,role,status');
    const rows = await rowsOf(asked.eq('item_id', info.id).order('created_at'), isMember);
    return (
      rows?.map(({ status, ...member }) => ({ ...member, joined: status === 'joined' })) ?? null
    );
  }

  /** Saves the names of the other members with the note or page. */
  async function refreshMembers(item: Shareable): Promise<void> {
    const members = await readMembers(item);
    const info = infoOf(item);
    if (!members || !info) return;
    const own = share.getState().user?.email.toLowerCase();
    const others = members.filter(({ email }) => email.toLowerCase() !== own);
    const names = others.map(({ email, name }) => name || email);
    if (names.join('\n') === info.with.join('\n')) return;
    notes.getState().changeNotes((data) => setShareInfo(data, item, { ...info, with: names }));
  }

  const setMemberRole = (item: Shareable, email: string, role: ShareMember['role']) =>
    changeMember(item, (members, itemId) =>
      members.update({ role }).eq('item_id', itemId).eq('email', email),
    );

  async function removeMember(item: Shareable, email: string): Promise<void> {
    await changeMember(item, (members, itemId) =>
      members.delete().eq('item_id', itemId).eq('email', email),
    );
    await refreshMembers(item);
  }

  async function changeMember(
    item: Shareable,
    change: (
      members: ReturnType<ShareClient['from']>,
      itemId: string,
    ) => PromiseLike<{ readonly error: { readonly message: string } | null }>,
  ): Promise<void> {
    const info = infoOf(item);
    const server = info && (await reach());
    if (!server) return;
    const { error } = await change(server.from('shared_members'), info.id);
    if (error) throw new Error(plainError(error.message));
  }

  return { listMembers, refreshMembers, setMemberRole, removeMember };
}
