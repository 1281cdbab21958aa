import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { profileNames } from '../account/createAccount';
import { isMemberRole, type MemberRole } from '../memberRole';
import { rowsOf } from '../server/rowsOf';
import type { ShareClient } from '../shareDevice';
import { ITEM_COLUMNS, type ItemRow, isAnyItem, isItem } from './itemRows';

type MemberRow = {
  readonly item_id: string;
  readonly email: string;
  readonly name: string;
  readonly role: MemberRole;
  readonly status: string;
  readonly user_id: string | null;
};

const isMember = (row: unknown): row is MemberRow =>
  isPlainRecord(row) &&
  [row.item_id, row.email, row.name, row.status].every(isText) &&
  isMemberRole(row.role);

/** The shares that the user owns or has joined. */
export type Shares = {
  readonly items: readonly ItemRow[];
  /** The user's role in each joined share, by share id. */
  readonly roles: ReadonlyMap<string, MemberRole>;
  /** The names of the other members, by share id. */
  readonly others: ReadonlyMap<string, readonly string[]>;
  /** The names of the owners, by account id. */
  readonly names: ReadonlyMap<string, string>;
};

/** Null if a request fails or a row is invalid. */
export async function listShares(server: ShareClient, userId: string): Promise<Shares | null> {
  const columns = 'item_id,email,name,role,status,user_id';
  const members = () => server.from('shared_members').select(columns);
  const [all, own, everyone] = await Promise.all([
    rowsOf(server.from('shared_items').select(ITEM_COLUMNS), isAnyItem),
    rowsOf(members().eq('user_id', userId), isMember),
    rowsOf(members().order('created_at'), isMember),
  ]);
  if (!all || !own || !everyone) return null;
  const joined = own.filter(({ status }) => status === 'joined');
  const roles = new Map(joined.map(({ item_id, role }) => [item_id, role]));
  const items = all.filter(isItem).filter(({ id, owner }) => owner === userId || roles.has(id));
  const others = new Map<string, readonly string[]>(items.map(({ id }) => [id, []]));
  for (const { item_id, name, email, user_id } of everyone) {
    const known = others.get(item_id);
    if (known && user_id !== userId) others.set(item_id, [...known, name || email]);
  }
  const owners = items.map(({ owner }) => owner).filter((owner) => owner !== userId);
  return { items, roles, others, names: await profileNames(server, owners) };
}
