import type { ListKind, RowKind } from '@/model/records';

/** One item or row, its text as typed, inline style markers included. */
export type ProposalItem = {
  readonly text: string;
  /** Checklists only: absent when the item had no mark. */
  readonly done?: boolean;
  /** Timelines and logs: the time or day. */
  readonly label?: string;
  /** Tallies. */
  readonly count?: number;
  /** Sums: as typed. */
  readonly amount?: string;
};

export type ProposedSide = { readonly title: string; readonly items: readonly string[] };

type Lead = {
  /** The line that stays above the block as text, such as 'Shopping:'. Never empty. */
  readonly intro?: string;
};
type NoItems = Lead & { readonly items: readonly [] };

export type RowsProposal = Lead & {
  readonly kind: RowKind;
  readonly items: readonly ProposalItem[];
};

/** A block that a typed text should become. One of kind 'text' consists only of its intro. */
export type SegmentProposal =
  | RowsProposal
  | (NoItems & { readonly kind: 'text' })
  | (NoItems & { readonly kind: 'link'; readonly url: string })
  | (NoItems & {
      readonly kind: 'columns';
      readonly columns: { readonly left: ProposedSide; readonly right: ProposedSide };
    })
  | (NoItems & {
      readonly kind: 'quote' | 'callout';
      readonly quote: { readonly text: string; readonly who: string };
    })
  | (NoItems & { readonly kind: 'table'; readonly rows: readonly (readonly string[])[] })
  | (NoItems & {
      readonly kind: 'toggle';
      readonly toggle: { readonly title: string; readonly text: string };
    });

/** rows('checklist', [{ text: 'milk' }], '') // without `intro`, which must not be empty */
export function rows(
  kind: RowKind,
  items: readonly ProposalItem[],
  intro?: string | null,
): RowsProposal {
  return intro ? { intro, kind, items } : { kind, items };
}

export const list = (kind: ListKind, texts: readonly string[], intro?: string | null) =>
  rows(
    kind,
    texts.map((text) => ({ text })),
    intro,
  );
