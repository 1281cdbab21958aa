import { type Entries, sizeOf, whereTheyDiffer } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, DayKey, Page } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Settings } from '@/model/settings';
import { changedSettings, type SettingRow } from './settingRows';

/** The state on disk. It may lack settings that must be written again, as they moved to rows of their own. */
export type WrittenState = Pick<SavedState, 'data'> & { readonly settings: Partial<Settings> };

/** The number of notes and pages. */
export function countNotes({ blocks, pages }: Record<'blocks' | 'pages', Entries<unknown>>) {
  return sizeOf(blocks) + sizeOf(pages);
}

/** The rows to write and to delete to get from one saved state to the next. */
export type WritePlan = {
  readonly upsertBlocks: readonly Block[];
  readonly deleteBlocks: readonly string[];
  readonly upsertPages: readonly Page[];
  readonly deletePages: readonly string[];
  readonly upsertDays: readonly (readonly [DayKey, readonly string[]])[];
  readonly deleteDays: readonly DayKey[];
  /** The new number of notes and pages; null if it didn't change. */
  readonly count: number | null;
  readonly settings: readonly SettingRow[];
};

/**
 * What to write when the database has `lastWritten` (null: nothing) and should have `next`. Records are
 * compared by identity: an untouched one is never written again.
 */
export function planWrites(lastWritten: WrittenState | null, next: SavedState): WritePlan {
  const before = lastWritten?.data ?? { blocks: {}, days: {}, pages: {} };
  const blocks = compareEntries(before.blocks, next.data.blocks);
  const pages = compareEntries(before.pages, next.data.pages);
  const days = compareEntries(before.days, next.data.days);
  const count = countNotes(next.data);
  return {
    upsertBlocks: blocks.changed.map(([, block]) => block),
    deleteBlocks: blocks.gone,
    upsertPages: pages.changed.map(([, page]) => page),
    deletePages: pages.gone,
    upsertDays: days.changed,
    deleteDays: days.gone,
    count: lastWritten && countNotes(before) === count ? null : count,
    settings: changedSettings(lastWritten?.settings ?? {}, next.settings),
  };
}

/** Ignores the count, which never changes alone. */
export const isEmptyPlan = ({ count: _, ...rows }: WritePlan): boolean =>
  Object.values(rows).every((part) => part.length === 0);

function compareEntries<V>(before: Entries<V>, after: Entries<V>) {
  const [old, recent] = whereTheyDiffer(before, after);
  return {
    changed: Object.entries(recent).filter(([key, value]) => own(old, key) !== value),
    gone: Object.keys(old).filter((key) => !Object.hasOwn(recent, key)),
  };
}
