import { isPlainRecord } from '@/model/exchange/checkRecords';

/** The version of the saved state that this build writes. */
export const STORE_VERSION = 3;

/** Saved by a later version of the application, which this one must leave alone. */
export const isNewer = (version: number | null) => version !== null && version > STORE_VERSION;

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
