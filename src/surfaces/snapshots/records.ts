// Snapshots: small records with everything that a widget needs to draw itself.

import type { DayKey, Millis } from '@/model/records';

/** The lists of one day. `done` and `total` also count the items left out of `items`. */
export type ChecklistSnapshot = {
  readonly day: DayKey;
  readonly title: string;
  readonly items: readonly ChecklistSnapshotItem[];
  readonly done: number;
  readonly total: number;
};

export type ChecklistSnapshotItem = {
  readonly id: string;
  readonly blockId: string;
  readonly segId: string;
  readonly text: string;
  readonly done: boolean;
};

/** One day's run sheet, with an entry for each time at which the current or next step changes. */
export type RunSheetSnapshot =
  | { readonly state: 'none' | 'locked' }
  | {
      readonly state: 'live';
      readonly pageId: string;
      readonly title: string;
      readonly entries: readonly RunSheetEntry[];
    };

export type RunSheetEntry = {
  readonly at: Millis;
  readonly now: RunSheetStep | null;
  readonly next: RunSheetStep | null;
};

export type RunSheetStep = { readonly label: string; readonly text: string };

type PageHead = {
  readonly pageId: string;
  readonly title: string;
  readonly emoji: string | null;
};

/** The page of a widget: not chosen yet, deleted, locked, or with its lines. */
export type PageWidgetSnapshot =
  | { readonly state: 'choose' }
  | { readonly state: 'gone' }
  | ({ readonly state: 'locked' } & PageHead)
  | ({
      readonly state: 'live';
      readonly lines: readonly PageWidgetLine[];
      /** How many more lines the page has. */
      readonly more: number;
    } & PageHead);

export type PageWidgetLine =
  | { readonly kind: 'heading' | 'bullet' | 'text'; readonly text: string }
  | { readonly kind: 'item'; readonly text: string; readonly done: boolean };
