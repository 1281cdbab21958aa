// Changes from the last moment before a page closed, which were too late for a save to finish. They are kept
// in a store that writes synchronously, and the next launch takes them up.
import { byId } from '@/model/byId';
import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { parseRecord } from '@/model/exchange/parseJson';
import { readBlock, readPage } from '@/model/exchange/readRecords';
import { copyWithChanges } from '@/model/layeredMap';
import type { NoteData } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { LastWords } from '@/platform/lastWords/types';
import { completeSettings } from '../database/assembleRows';
import { placeNotes } from '../database/recoverNotes';
import { joinSettings, type SettingRow } from '../database/settingRows';
import { isEmptyPlan, planWrites } from '../database/writePlan';

export type UnsavedChanges = {
  /** Adds to the state the changes that were kept and never saved. */
  takeUp(state: SavedState): SavedState;
  /** Keeps the difference between the state on disk and the current one, for the next launch. */
  keep(saved: SavedState | null, current: SavedState): void;
  /** The number of the changes kept last. Every state saved from now on includes them. */
  readonly latest: number;
  /** Call it when a state that includes these changes is on disk. */
  forget(number: number): void;
};

/**
 * Kept changes are numbered, and the database has the last number that was saved (`written`). After a crash a
 * browser may bring back changes that were forgotten long ago, and they would undo all later ones.
 */
export function createUnsavedChanges(lastWords: LastWords, written = 0): UnsavedChanges {
  let latest = written;
  return {
    takeUp(state) {
      const kept = parseKept(lastWords.read());
      if (!kept || kept.number <= written) return state;
      latest = kept.number;
      return withPlan(state, kept.plan);
    },
    keep(saved, current) {
      const plan = planWrites(saved, current);
      if (isEmptyPlan(plan)) return;
      latest += 1;
      lastWords.keep(JSON.stringify({ number: latest, plan }));
    },
    get latest() {
      return latest;
    },
    forget(number) {
      if (number === latest) lastWords.forget();
    },
  };
}

type UncheckedPlan = Readonly<Record<string, unknown>>;

/** Unchecked, as another version of the application may have kept it. */
function parseKept(text: string | null): { number: number; plan: UncheckedPlan } | null {
  const { number, plan } = parseRecord(text ?? '') ?? {};
  return isNumber(number) && isPlainRecord(plan) ? { number, plan } : null;
}

function withPlan({ data, settings }: SavedState, plan: UncheckedPlan): SavedState {
  const { settings: kept, ...notes } = plan;
  const changed = settingRows(kept);
  // Closing the application always changes a time in the settings. Don't place all notes anew for that.
  const isOnlySettings = Object.values(notes).every((list) => listIn(list).length === 0);
  return {
    data: isOnlySettings ? data : withNotes(data, notes),
    settings: changed.length
      ? completeSettings({ ...settings, ...joinSettings(changed) })
      : settings,
  };
}

function withNotes(data: NoteData, plan: UncheckedPlan): NoteData {
  const blocks = copyWithChanges(data.blocks, {
    ...deletions(plan.deleteBlocks),
    ...byId(listIn(plan.upsertBlocks).flatMap((value) => readBlock(value) ?? [])),
  });
  const pages = copyWithChanges(data.pages, {
    ...deletions(plan.deletePages),
    ...byId(listIn(plan.upsertPages).flatMap((value) => readPage(value) ?? [])),
  });
  const days = { ...data.days, ...deletions(plan.deleteDays), ...daysIn(plan.upsertDays) };
  return placeNotes(blocks, days, pages);
}

const listIn = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

/** Earlier versions kept all settings as one record. */
const settingRows = (kept: unknown): readonly SettingRow[] =>
  isPlainRecord(kept)
    ? [['settings', kept]]
    : listIn(kept).filter((row): row is SettingRow => Array.isArray(row) && isText(row[0]));

const deletions = (ids: unknown): Readonly<Record<string, undefined>> =>
  Object.fromEntries(
    listIn(ids)
      .filter(isText)
      .map((id) => [id, undefined]),
  );

const daysIn = (days: unknown): Readonly<Record<string, unknown>> =>
  Object.fromEntries(listIn(days).filter((day): day is [string, unknown] => Array.isArray(day)));
