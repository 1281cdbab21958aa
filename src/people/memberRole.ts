import { isOneOf } from '@/model/exchange/checkValues';

/** What somebody may do with what another shares with them. */
export type MemberRole = 'edit' | 'view';

export const isMemberRole = isOneOf('edit', 'view') as (value: unknown) => value is MemberRole;
