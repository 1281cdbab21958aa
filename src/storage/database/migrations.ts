import { isPlainRecord } from '@/model/exchange/checkValues';

/**
 * The version of the saved state that this build writes. Raise it whenever something moves to where earlier
 * builds don't look: they would open the notes without it, and then save them without it. They refuse to open
 * a later version.
 */
export const STORE_VERSION = 4;

export type Origin = {
  /** The version of the saved state; null when none is stored. */
  readonly version: number | null;
  /** The version of the application that checked all notes and has written all changes since. */
  readonly writtenBy: string | null;
};

/** Whether this very version of the application wrote it. */
export const isSameVersion = ({ writtenBy }: Pick<Origin, 'writtenBy'>, ours: string | undefined) =>
  writtenBy !== null && writtenBy === ours;

/**
 * Whether a later version of the application saved it, so that this one must leave it alone. If this very
 * version wrote it, the higher number comes from a damaged byte.
 */
export const isNewer = (origin: Origin, ours: string | undefined) =>
  origin.version !== null && origin.version > STORE_VERSION && !isSameVersion(origin, ours);

type Migrations = Readonly<Record<number, (state: unknown) => unknown>>;

class MigrationError extends Error {
  override name = 'MigrationError';
}

/** By version: the step that turns its state into one of the next version. */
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

/** Brings a saved state up to `target`. Returns one of a newer version untouched: the caller may refuse it. */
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
