import { savedSettings } from '@/model/exchange/cleanSettings';
import { parseJson } from '@/model/exchange/parseJson';
import { readBlock, readPage } from '@/model/exchange/readRecords';
import { own } from '@/model/own';
import type { Block, NoteData, Page } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { THEME_KINDS } from '@/theme/catalogue/themeKinds';
import { findMissing, type Missing } from './findMissing';
import { migrateState, STORE_VERSION } from './migrations';
import type { StoredValues } from './readValues';
import { keepReadable, placeNotes } from './recoverNotes';
import { areAsWritten, joinSettings, lostSettings, type SettingKey } from './settingRows';
import type { WrittenState } from './writePlan';

/** A row as it was set aside. The text is JSON, or was when it was written. */
export type StoredRow = { readonly id: string; readonly json: string };

/** A row of settings, still a text. */
export type StoredSetting = { readonly key: SettingKey; readonly value: string };

/** Everything the database holds, not checked yet. */
export type StoredRows = {
  readonly blocks: StoredValues;
  readonly days: StoredValues;
  readonly pages: StoredValues;
  /** How many notes and pages were written; null when nobody counted them. */
  readonly count: number | null;
  readonly settings: readonly StoredSetting[];
  /** Null when none is stored: such a database counts as current. */
  readonly version: number | null;
};

export type Assembled = {
  readonly state: SavedState;
  readonly unreadableIds: readonly string[];
  readonly unreadablePageIds: readonly string[];
  /** What was written and no row holds. */
  readonly missing: Missing;
  /** What stands in the rows as this version writes it. Where it isn't the state, the rows are to be mended. */
  readonly written: WrittenState;
};

type Assembling = {
  readonly found?: Pick<NoteData, 'blocks' | 'pages'>;
  readonly readNote?: typeof readBlock;
  /** This very version wrote all rows. */
  readonly isOurs?: boolean;
};

/** What precedes a page's id where notes and pages stand in one list. */
export const PAGE_PREFIX = 'page:';

/**
 * The saved state that the rows hold. Rows that can't be used are named, for the launch to set
 * aside: whatever is missing from the state would be gone with the next save. Notes and pages found
 * elsewhere take the places of such rows, and of missing ones.
 */
export function assembleFromRows(
  rows: StoredRows,
  { found, readNote = readBlock, isOurs = false }: Assembling = {},
): Assembled {
  const version = rows.version ?? STORE_VERSION;
  const settingRows = rows.settings.map(({ key, value }) => [key, parseJson(value)] as const);
  const stored = {
    data: {
      blocks: found ? { ...rows.blocks, ...found.blocks } : rows.blocks,
      days: rows.days,
      pages: found ? { ...rows.pages, ...found.pages } : rows.pages,
    },
    settings: joinSettings(settingRows),
  };
  const migrated = migrateState(stored, version);
  const { data, settings } = migrated.state as typeof stored;
  const blocks = keepReadable(data.blocks, readNote);
  const pages = keepReadable(data.pages, readPage);
  const placed = placeNotes(blocks.found, data.days, pages.found);
  const state = { data: placed, settings: completeSettings(settings) };
  const isCurrent = version === STORE_VERSION && areAsWritten(settingRows);
  // Migrations and checks make new records of those they change, so only those are written again.
  const written = {
    data: stored.data as NoteData,
    settings: isCurrent ? state.settings : {},
  };
  return {
    state,
    unreadableIds: blocks.unreadable,
    unreadablePageIds: pages.unreadable,
    missing: { ...findMissing(data, rows.count), settings: lostSettings(settingRows, isOurs) },
    written,
  };
}

/**
 * Brings back rows that were set aside at an earlier launch and can be used now, unless a note or
 * page of today has their id. `returned` names them as they are named among the rows.
 */
export function reclaimUnreadable(
  state: SavedState,
  rows: readonly StoredRow[],
): { state: SavedState; returned: readonly string[] } {
  const { blocks, days, pages } = state.data;
  const foundBlocks: Record<string, Block> = {};
  const foundPages: Record<string, Page> = {};
  for (const row of rows) {
    const value = parseJson(row.json);
    if (row.id.startsWith(PAGE_PREFIX)) {
      const id = row.id.slice(PAGE_PREFIX.length);
      const page = readPage(value);
      if (page?.id === id && !own(pages, id)) foundPages[id] = page;
    } else {
      const block = readBlock(value);
      if (block?.id === row.id && !own(blocks, row.id)) foundBlocks[row.id] = block;
    }
  }
  const returned = [
    ...Object.keys(foundBlocks),
    ...Object.keys(foundPages).map((id) => PAGE_PREFIX + id),
  ];
  if (returned.length === 0) return { state, returned };
  const data = placeNotes({ ...blocks, ...foundBlocks }, days, { ...pages, ...foundPages });
  return { state: { ...state, data }, returned };
}

/** Complete settings, and a theme there is. */
export function completeSettings(stored: unknown): Settings {
  const settings = savedSettings(stored);
  return own(THEME_KINDS, settings.theme)
    ? settings
    : { ...settings, theme: DEFAULT_SETTINGS.theme };
}
