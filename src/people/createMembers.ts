import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { type ShareKind, setShareInfo, shareInfoOf } from '@/sharing/shareInfo';
import { isMemberRole, type MemberRole } from './memberRole';
import { plainError } from './server/plainError';
import { rowsOf } from './server/rowsOf';
import type { ShareClient, ShareDevice } from './shareDevice';

/** Somebody a note or page is shared with. */
export type ShareMember = {
  readonly email: string;
  /** Empty when they gave none. */
  readonly name: string;
  readonly role: MemberRole;
  /** They said yes. */
  readonly joined: boolean;
};

type MemberRow = Omit<ShareMember, 'joined'> & { readonly status: string };

const isMember = (row: unknown): row is MemberRow =>
  isPlainRecord(row) && isText(row.email) && isText(row.name) && isMemberRole(row.role);

/** The people with whom a note or page is shared. */
export function createMembers({ notes, share, reach }: ShareDevice) {
  const infoOf = (kind: ShareKind, id: string) => shareInfoOf(notes.getState().data, kind, id);

  /** In the order in which they were invited. Nobody, when the server can't be asked. */
  const listMembers = async (kind: ShareKind, id: string): Promise<readonly ShareMember[]> =>
    (await readMembers(kind, id)) ?? [];

  async function readMembers(kind: ShareKind, id: string): Promise<readonly ShareMember[] | null> {
    const server = await reach().catch(() => null);
    const info = infoOf(kind, id);
    if (!server || !info) return null;
    const asked = server.from('shared_members').select('email,name,role,status');
    const rows = await rowsOf(asked.eq('item_id', info.id).order('created_at'), isMember);
    return (
      rows?.map(({ status, ...member }) => ({ ...member, joined: status === 'joined' })) ?? null
    );
  }

  /** Notes down with the item who the others are. */
  async function refreshMembers(kind: ShareKind, id: string): Promise<void> {
    const members = await readMembers(kind, id);
    const info = infoOf(kind, id);
    if (!members || !info) return;
    const own = share.getState().user?.email.toLowerCase();
    const others = members.filter(({ email }) => email.toLowerCase() !== own);
    const names = others.map(({ email, name }) => name || email);
    if (names.join('\n') === info.with.join('\n')) return;
    notes.getState().changeNotes((data) => setShareInfo(data, kind, id, { ...info, with: names }));
  }

  const setMemberRole = (kind: ShareKind, id: string, email: string, role: ShareMember['role']) =>
    changeMember(kind, id, (members, itemId) =>
      members.update({ role }).eq('item_id', itemId).eq('email', email),
    );

  async function removeMember(kind: ShareKind, id: string, email: string): Promise<void> {
    await changeMember(kind, id, (members, itemId) =>
      members.delete().eq('item_id', itemId).eq('email', email),
    );
    await refreshMembers(kind, id);
  }

  async function changeMember(
    kind: ShareKind,
    id: string,
    change: (
      members: ReturnType<ShareClient['from']>,
      itemId: string,
    ) => PromiseLike<{ readonly error: { readonly message: string } | null }>,
  ): Promise<void> {
    const info = infoOf(kind, id);
    const server = info && (await reach());
    if (!server) return;
    const { error } = await change(server.from('shared_members'), info.id);
    if (error) throw new Error(plainError(error.message));
  }

  return { listMembers, refreshMembers, setMemberRole, removeMember };
}
