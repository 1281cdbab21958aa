import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkRecords';
import type { KeptSettings } from '@/model/exchange/settingsKinds';
import { copyWithChanges, whereTheyDiffer } from '@/model/layeredMap';
import type { Millis, NoteData } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import type { Files } from '@/platform/files/types';
import { parseRecord } from '../parseJson';
import { readEdits, type SyncBase } from './edits';
import { readNotes, writeNotes } from './notesText';

/** What this device remembers of its last merge. */
export type KeptBase = SyncBase & {
  readonly account: string | null;
  readonly mergedAt: Millis;
  /** When the order of these notes was settled, by the document that has it. */
  readonly savedAt: Millis;
  /** The versions of cloud files whose notes are in these. */
  readonly versions: readonly string[];
  /** The name or version of a cloud file that holds all of this; null when there is none. */
  readonly heldBy: string | null;
  readonly tombstones: Tombstones;
  readonly kept: KeptSettings | null;
};

const WHOLE = 'sync-base.json';
/** What differs from the whole file since. To write thousands of notes for one that changed takes long. */
const CHANGES = 'sync-changes.json';
const MAX_CHANGES = 300;

type Entries = Readonly<Record<string, unknown>>;
type Parts = { readonly blocks: Entries; readonly days: Entries; readonly pages: Entries };
type Whole = { readonly data: NoteData; readonly mergedAt: Millis };

/** Keeps the last merge for the next start of the application. Without it that one knows less, not wrong. */
export function createBaseFile(files: Files) {
  let whole: Whole | null = null;
  let writing: Promise<void> = Promise.resolve();

  async function read(here: NoteData): Promise<KeptBase | null> {
    const file = await readNotes((await files.read(WHOLE).catch(() => null)) ?? '', here);
    if (!file?.notes || !isNumber(file.members.mergedAt)) return null;
    whole = { data: file.notes, mergedAt: file.members.mergedAt };
    const since = parseRecord((await files.read(CHANGES).catch(() => null)) ?? '');
    if (since?.since !== whole.mergedAt || !isPlainRecord(since.changes)) {
      return baseFrom(file.members, whole.data);
    }
    return baseFrom(since, applyChanges(whole.data, since.changes as Parts));
  }

  /** `text` is that of the notes, when somebody has just written it. */
  async function write({ data, ...members }: KeptBase, text?: string): Promise<void> {
    const changes = whole && changesBetween(whole.data, data);
    if (whole && changes) {
      const content = JSON.stringify({ since: whole.mergedAt, changes, ...members });
      return files.write(CHANGES, (add) => add(content));
    }
    const notes = text ?? (await writeNotes(data));
    await files.write(WHOLE, async (add) => {
      await add(notes.slice(0, -1));
      await add(`,${JSON.stringify(members).slice(1)}`);
    });
    whole = { data, mergedAt: members.mergedAt };
  }

  return {
    read,
    write: (base: KeptBase, text?: string): Promise<void> => {
      writing = write(base, text).catch(() => {});
      return writing;
    },
    remove: async (): Promise<void> => {
      await writing;
      whole = null;
      for (const name of [CHANGES, WHOLE]) await files.remove(name).catch(() => {});
    },
  };
}

function baseFrom(members: Entries, data: NoteData): KeptBase | null {
  const { account, mergedAt, savedAt, versions, heldBy, tombstones, kept } = members;
  const edits = readEdits(members.edits);
  if (!edits || !isNumber(mergedAt) || !Array.isArray(versions)) return null;
  return {
    data,
    edits,
    account: isText(account) ? account : null,
    mergedAt,
    savedAt: isNumber(savedAt) ? savedAt : 0,
    versions: versions.filter(isText),
    heldBy: isText(heldBy) ? heldBy : null,
    tombstones: tombstones as Tombstones,
    kept: kept as KeptSettings | null,
  };
}

/** Null when there are too many. What is gone stands there as null. */
function changesBetween(before: NoteData, after: NoteData): Parts | null {
  const between = (old: Entries, recent: Entries): Entries => {
    const [gone, changed] = whereTheyDiffer(old, recent);
    return { ...Object.fromEntries(Object.keys(gone).map((key) => [key, null])), ...changed };
  };
  const changes = {
    blocks: between(before.blocks, after.blocks),
    days: between(before.days, after.days),
    pages: between(before.pages, after.pages),
  };
  const count = Object.values(changes).flatMap(Object.keys).length;
  return count > MAX_CHANGES ? null : changes;
}

function applyChanges(data: NoteData, { blocks, days, pages }: Parts): NoteData {
  const apply = <V>(entries: Readonly<Record<string, V>>, changes: Entries) =>
    copyWithChanges(
      entries,
      Object.fromEntries(
        Object.entries(changes).map(([key, value]) => [key, (value ?? undefined) as V | undefined]),
      ),
    );
  return {
    blocks: apply(data.blocks, blocks),
    days: apply(data.days, days),
    pages: apply(data.pages, pages),
  };
}
