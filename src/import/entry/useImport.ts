import { create } from 'zustand';
import type { ImportDoc } from '@/import/importDoc';
import type { ImportProposal } from '@/import/proposals/proposal';

export type ImportUnderReview = {
  readonly doc: ImportDoc | null;
  readonly proposal: ImportProposal | null;
  /** The shared item it came from, where there is one. */
  readonly shareId: string | null;
};

export const NOTHING_UNDER_REVIEW: ImportUnderReview = { doc: null, proposal: null, shareId: null };

/** The one import that the user is looking over. It is never saved. */
export const useImport = create<ImportUnderReview>(() => NOTHING_UNDER_REVIEW);
