import { isOneOf } from '@/model/exchange/checkValues';

/** Whether a member may change a shared note or page, or only read it. */
export type MemberRole = 'edit' | 'view';

export const isMemberRole = isOneOf('edit', 'view') as (value: unknown) => value is MemberRole;
