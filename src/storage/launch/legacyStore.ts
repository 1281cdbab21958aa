// Older versions kept the notes in this key-value store. It is read once, if there is no database yet.
import { isPlainRecord } from '@/model/exchange/checkValues';
import { parseRecord } from '@/model/exchange/parseJson';
import type { Millis } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { now } from '@/platform/clock';
import { completeSettings } from '../database/assembleRows';
import { migrateState } from '../database/migrations';
import { recoverNotesData } from '../database/recoverNotes';
import type { LaunchRecovery } from './launchRecovery';

export type KeyValueStore = {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  keys(): Promise<readonly string[]>;
};

const LEGACY_KEY = 'ruvo-store-v1';
/** The start of keys for values that couldn't be read. The time follows. */
const UNREADABLE = `${LEGACY_KEY}:unreadable:`;

type Stored = { readonly state: SavedState; readonly dropped: number };

/** What to import from the older store, and whether its main value must be set aside. */
type LoadDecision = {
  readonly state: SavedState | null;
  readonly recovery: LaunchRecovery | null;
  readonly preserveMain: boolean;
};

export async function readLegacyStore(
  store: KeyValueStore,
): Promise<Pick<LoadDecision, 'state' | 'recovery'>> {
  const [main, lastGood] = await Promise.all([
    store.get(LEGACY_KEY),
    store.get(`${LEGACY_KEY}:last-good`),
  ]);
  const { state, recovery, preserveMain } = decideLoad(main, lastGood);
  if (preserveMain && main !== null) await store.set(`${UNREADABLE}${now()}`, main);
  return { state, recovery };
}

/** Deletes all notes there. They were imported long ago, or the user is deleting everything. */
export async function clearLegacyStore(store: KeyValueStore): Promise<void> {
  const unreadable = (await store.keys()).filter((key) => key.startsWith(UNREADABLE));
  for (const key of [LEGACY_KEY, `${LEGACY_KEY}:last-good`, ...unreadable]) {
    if (await store.get(key)) await store.set(key, '');
  }
}

/** The values that couldn't be read completely, each as a file that the user can share for repair. */
export async function unreadableValues(
  store: KeyValueStore,
): Promise<readonly { readonly name: string; readonly text: string }[]> {
  const keys = (await store.keys()).filter((key) => key.startsWith(UNREADABLE));
  const values = await Promise.all(keys.map(async (key) => [key, await store.get(key)] as const));
  return values.flatMap(([key, text]) =>
    text ? { name: `older-notes-${key.slice(UNREADABLE.length)}.json`, text } : [],
  );
}

/** Prefers the main value, even if parts of it can't be read, to the last-good one. */
function decideLoad(main: string | null, lastGood: string | null): LoadDecision {
  const stored = readStored(main);
  if (stored) {
    const { state, dropped } = stored;
    if (dropped === 0) return { state, recovery: null, preserveMain: false };
    return { state, recovery: { kind: 'partial', dropped }, preserveMain: true };
  }
  const preserveMain = main !== null;
  const good = readLastGood(lastGood);
  if (good) {
    const { state, savedAt, dropped } = good;
    const recovery = { kind: 'lastGood', savedAt, dropped, isKept: preserveMain } as const;
    return { state, recovery, preserveMain };
  }
  return { state: null, recovery: preserveMain ? { kind: 'unreadable' } : null, preserveMain };
}

function readLastGood(text: string | null): (Stored & { readonly savedAt: Millis }) | null {
  const value = parseRecord(text ?? '');
  if (typeof value?.value !== 'string' || typeof value.savedAt !== 'number') return null;
  const stored = readStored(value.value);
  return stored && { ...stored, savedAt: value.savedAt };
}

/** Migrates and repairs the notes in one value of the store; null when there are none. */
function readStored(text: string | null): Stored | null {
  const saved = parseRecord(text ?? '');
  if (!isPlainRecord(saved?.state)) return null;
  const version = typeof saved.version === 'number' ? saved.version : 0;
  try {
    const { state } = migrateState(saved.state, version);
    if (!isPlainRecord(state)) return null;
    const recovered = recoverNotesData(state.data);
    if (!recovered) return null;
    const { data, dropped } = recovered;
    return { state: { data, settings: completeSettings(state.settings) }, dropped };
  } catch {
    return null;
  }
}
