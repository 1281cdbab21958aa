import { create } from 'zustand';
import type { ShareKind } from '@/sharing/shareInfo';
import type { MemberRole } from './memberRole';

/** Somebody wants to share a note or page with the user. */
export type Invite = {
  /** The item's id on the server. */
  readonly itemId: string;
  readonly kind: ShareKind;
  readonly title: string;
  /** What its owner is called. */
  readonly from: string;
  readonly ownerId: string;
  readonly role: MemberRole;
};

export type ShareState = {
  /** This build has a server for sharing. */
  readonly configured: boolean;
  /** Who is signed in. Undefined until the device has looked. */
  readonly user: { readonly id: string; readonly email: string } | null | undefined;
  readonly invites: readonly Invite[];
  /** How often the server has told what is shared: whoever shows more of that asks for it again. */
  readonly pulls: number;
};

/** Another store, for whoever needs several devices at once. */
export const createShareState = (configured: boolean) =>
  create<ShareState>()(() => ({
    configured,
    user: configured ? undefined : null,
    invites: [],
    pulls: 0,
  }));
