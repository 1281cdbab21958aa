// What stands outside the application: small records that hold all that a widget draws.

import type { DayKey, Millis } from '@/model/records';

/** The lists of one day. `done` and `total` also count the items that found no room. */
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

/** What one day's run sheet says, from each time on at which it says something else. */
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

/** One page: none chosen yet, deleted since, behind its lock, or as it reads. */
export type PageWidgetSnapshot =
  | { readonly state: 'choose' }
  | { readonly state: 'gone' }
  | ({ readonly state: 'locked' } & PageHead)
  | ({
      readonly state: 'live';
      readonly lines: readonly PageWidgetLine[];
      /** How many lines found no room. */
      readonly more: number;
    } & PageHead);

export type PageWidgetLine =
  | { readonly kind: 'heading' | 'bullet' | 'text'; readonly text: string }
  | { readonly kind: 'item'; readonly text: string; readonly done: boolean };
