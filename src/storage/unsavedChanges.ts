// What was written in the last moment before a page closed, when no save could end any more.
import { isPlainRecord, isText, validBlock, validPage } from '@/model/exchange/checkRecords';
import { withChanges } from '@/model/layeredMap';
import type { LastWords } from '@/platform/lastWords/types';
import { completeSettings } from './assembleRows';
import { placeNotes } from './recoverNotes';
import { isEmptyPlan, planWrites, type SavedState } from './writePlan';

/** Keeps what leads from the state on disk to the current one, for the next launch to take up. */
export function keepUnsaved(
  lastWords: LastWords,
  saved: SavedState | null,
  current: SavedState,
): void {
  const plan = planWrites(saved, current);
  if (!isEmptyPlan(plan)) lastWords.keep(JSON.stringify(plan));
}

/**
 * The state with what was kept when the page closed. Where the save ended after all, it changes
 * nothing. Another version of the application may have kept it, so it is checked like all that is read.
 */
export function takeUpUnsaved(lastWords: LastWords, state: SavedState): SavedState {
  const plan = parsePlan(lastWords.read());
  if (!plan) return state;
  const { data, settings } = state;
  const blocks = withChanges(data.blocks, {
    ...gone(plan.deleteBlocks),
    ...byId(listIn(plan.upsertBlocks).filter(validBlock)),
  });
  const pages = withChanges(data.pages, {
    ...gone(plan.deletePages),
    ...byId(listIn(plan.upsertPages).filter(validPage)),
  });
  const days = { ...data.days, ...gone(plan.deleteDays), ...daysIn(plan.upsertDays) };
  return {
    data: placeNotes(blocks, days, pages),
    settings: plan.settings ? completeSettings(plan.settings) : settings,
  };
}

function parsePlan(text: string | null): Readonly<Record<string, unknown>> | null {
  try {
    const plan: unknown = JSON.parse(text ?? 'null');
    return isPlainRecord(plan) ? plan : null;
  } catch {
    return null;
  }
}

const listIn = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

const gone = (ids: unknown): Readonly<Record<string, undefined>> =>
  Object.fromEntries(
    listIn(ids)
      .filter(isText)
      .map((id) => [id, undefined]),
  );

const byId = <R extends { readonly id: string }>(records: readonly R[]) =>
  Object.fromEntries(records.map((record) => [record.id, record]));

const daysIn = (days: unknown): Readonly<Record<string, unknown>> =>
  Object.fromEntries(listIn(days).filter((day): day is [string, unknown] => Array.isArray(day)));
