// What was written in the last moment before a page closed, when no save could end any more.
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
  /** The state with what was kept and never written. */
  takeUp(state: SavedState): SavedState;
  /** Keeps what leads from the state on disk to the current one, for the next launch to take up. */
  keep(saved: SavedState | null, current: SavedState): void;
  /** The number of what was kept last. Every state read from now on has it. */
  readonly latest: number;
  /** Call it when a state that has these changes is written. */
  forget(number: number): void;
};

/**
 * What is kept has a number, and the database knows the last one that was written into it. A browser
 * that crashes may bring back what was forgotten long before: it would undo all that followed.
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

/** Another version of the application may have kept it, so it is checked like all that is read. */
function parseKept(text: string | null): { number: number; plan: UncheckedPlan } | null {
  const { number, plan } = parseRecord(text ?? '') ?? {};
  return isNumber(number) && isPlainRecord(plan) ? { number, plan } : null;
}

function withPlan({ data, settings }: SavedState, plan: UncheckedPlan): SavedState {
  const { settings: kept, ...notes } = plan;
  const changed = settingRows(kept);
  // Whoever closes the application leaves at least the time. That is no reason to place all notes anew.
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
    ...gone(plan.deleteBlocks),
    ...byId(listIn(plan.upsertBlocks).flatMap((value) => readBlock(value) ?? [])),
  });
  const pages = copyWithChanges(data.pages, {
    ...gone(plan.deletePages),
    ...byId(listIn(plan.upsertPages).flatMap((value) => readPage(value) ?? [])),
  });
  const days = { ...data.days, ...gone(plan.deleteDays), ...daysIn(plan.upsertDays) };
  return placeNotes(blocks, days, pages);
}

const listIn = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

/** Earlier versions kept all settings as one record. */
const settingRows = (kept: unknown): readonly SettingRow[] =>
  isPlainRecord(kept)
    ? [['settings', kept]]
    : listIn(kept).filter((row): row is SettingRow => Array.isArray(row) && isText(row[0]));

const gone = (ids: unknown): Readonly<Record<string, undefined>> =>
  Object.fromEntries(
    listIn(ids)
      .filter(isText)
      .map((id) => [id, undefined]),
  );

const daysIn = (days: unknown): Readonly<Record<string, unknown>> =>
  Object.fromEntries(listIn(days).filter((day): day is [string, unknown] => Array.isArray(day)));
