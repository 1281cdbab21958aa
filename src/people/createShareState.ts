import { create } from 'zustand';
import type { ShareKind } from '@/sharing/shareInfo';
import type { MemberRole } from './memberRole';

/** An invite to another person's note or page. */
export type Invite = {
  /** The item's id on the server. */
  readonly itemId: string;
  readonly kind: ShareKind;
  readonly title: string;
  /** The name of its owner. */
  readonly from: string;
  readonly ownerId: string;
  readonly role: MemberRole;
};

export type ShareState = {
  /** Whether this build has a server for sharing. */
  readonly configured: boolean;
  /** The signed-in user. Undefined until `findUser` has run. */
  readonly user: { readonly id: string; readonly email: string } | null | undefined;
  readonly invites: readonly Invite[];
  /** Counts the pulls. Screens that show more from the server, such as members, reload it when this changes. */
  readonly pulls: number;
};

/** Creates a store. Tests create several, one for each device. */
export const createShareState = (configured: boolean) =>
  create<ShareState>()(() => ({
    configured,
    user: configured ? undefined : null,
    invites: [],
    pulls: 0,
  }));
