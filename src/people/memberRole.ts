import { oneOf } from '@/model/exchange/checkValues';

/** What somebody may do with what another shares with them. */
export type MemberRole = 'edit' | 'view';

export const isMemberRole = oneOf('edit', 'view') as (value: unknown) => value is MemberRole;
