// Turns the rows of the database into the notes with which the application starts.
import type { SavedState } from '@/model/savedState';
import { now } from '@/platform/clock';
import type { Database } from '@/platform/database/types';
import { type Assembled, assembleFromRows, reclaimUnreadable } from '../database/assembleRows';
import { Damaged } from '../database/damage';
import { countMissing } from '../database/findMissing';
import { isSameVersion } from '../database/migrations';
import {
  applyPlan,
  readSetAsideRows,
  returnRows,
  setAsideRows,
  writeMeta,
} from '../database/notesDatabase';
import type { Contents } from '../database/readNotes';
import { countNotes, isEmptyPlan, planWrites } from '../database/writePlan';
import { readShownFirst } from './laterCheck';
import type { LaunchRecovery } from './launchRecovery';

type Taken = { readonly state: SavedState; readonly recovery: LaunchRecovery | null };

/**
 * The notes in the rows. If this very version wrote them and nothing seems wrong, most are taken unchecked.
 * Fails when rows are missing or damaged: the copies may have them.
 */
export async function takeStored(db: Database, rows: Contents, version?: string): Promise<Taken> {
  if (isSameVersion(rows, version)) {
    const found = assembleFromRows(rows, { readNote: readShownFirst(now()), isSameVersion: true });
    const isWhole = countUnreadable(found) + countMissing(found.missing) === 0;
    if (isWhole && isEmptyPlan(planWrites(found.written, found.state))) {
      return { state: found.state, recovery: null };
    }
  }
  return checkAndRepair(db, rows, version);
}

const countUnreadable = ({ unreadableIds, unreadablePageIds }: Assembled) =>
  unreadableIds.length + unreadablePageIds.length;

/** Checks all rows, sets unreadable ones aside, and brings back set-aside ones that can be read now. */
async function checkAndRepair(
  db: Database,
  rows: Contents,
  version: string | undefined,
): Promise<Taken> {
  const found = assembleFromRows(rows, { isSameVersion: isSameVersion(rows, version) });
  if (countMissing(found.missing) > 0) throw new Damaged('Rows are missing');
  // A copy may have what is no longer JSON. Without its page, a note of a locked page would be put openly on its day.
  const isDamaged =
    found.unreadableIds.some((id) => rows.blocks[id] === undefined) ||
    found.unreadablePageIds.some((id) => rows.pages[id] === undefined);
  if (isDamaged) throw new Damaged('Rows are no longer JSON');
  const { state, written } = found;
  const dropped = countUnreadable(found);
  const plan = planWrites(written, state);
  if (dropped > 0) await setAsideRows(db, found, state, now());
  else if (!isEmptyPlan(plan)) await applyPlan(db, plan);
  if (rows.count === null) await writeMeta(db, 'note_count', String(countNotes(state.data)));
  if (version && rows.writtenBy !== version) await writeMeta(db, 'written_by', version);

  // If bringing back set-aside rows fails, open the notes without them.
  const taken = await bringBack(db, state).catch(() => ({ state, recovery: null }));
  return dropped > 0 ? { ...taken, recovery: { kind: 'partial', dropped } } : taken;
}

async function bringBack(db: Database, state: SavedState): Promise<Taken> {
  const { state: whole, returned } = reclaimUnreadable(state, await readSetAsideRows(db));
  if (returned.length === 0) return { state, recovery: null };
  await returnRows(db, returned, whole);
  return { state: whole, recovery: { kind: 'returned', count: returned.length } };
}
