import { isPlainRecord } from '@/model/exchange/checkValues';

/**
 * The version of the saved state that this build writes. Raise it whenever something moves to where
 * earlier builds don't look: they would open the notes without it, and save that. They refuse a later
 * version instead.
 */
export const STORE_VERSION = 4;

export type Origin = {
  /** Of the saved state; null when none is stored. */
  readonly version: number | null;
  /** The version of the application that checked all notes, and wrote whatever changed since. */
  readonly writtenBy: string | null;
};

/** This very version of the application wrote it. */
export const isOurs = ({ writtenBy }: Pick<Origin, 'writtenBy'>, ours: string | undefined) =>
  writtenBy !== null && writtenBy === ours;

/**
 * Saved by a later version of the application, which this one must leave alone. A damaged byte can say
 * so too, of what this one wrote itself.
 */
export const isNewer = (origin: Origin, ours: string | undefined) =>
  origin.version !== null && origin.version > STORE_VERSION && !isOurs(origin, ours);

type Migrations = Readonly<Record<number, (state: unknown) => unknown>>;

class MigrationError extends Error {
  override name = 'MigrationError';
}

/** From a version to the step that makes of its state one of the next version. */
const MIGRATIONS: Migrations = {
  0: (state) => state,
  1: (state) => state,
  2: (state) => {
    if (!isPlainRecord(state) || !isPlainRecord(state.data)) return state;
    return { ...state, data: { ...state.data, pages: state.data.pages ?? {} } };
  },
  // Large settings moved to rows of their own (settingRows.ts), which only the database knows.
  3: (state) => state,
};

/**
 * Brings a saved state up to `target`. One of a newer version comes back untouched: whether to
 * refuse it is for the caller to decide.
 */
export function migrateState(
  state: unknown,
  version: number,
  migrations: Migrations = MIGRATIONS,
  target = STORE_VERSION,
): { state: unknown; version: number } {
  if (!Number.isInteger(version) || version < 0) {
    throw new MigrationError(`Unknown save version: ${version}`);
  }
  let migrated = state;
  for (let from = version; from < target; from += 1) {
    const step = migrations[from];
    if (!step) throw new MigrationError(`No migration from version ${from}`);
    migrated = step(migrated);
  }
  return { state: migrated, version: Math.max(version, target) };
}
