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

/** A row that was set aside. Its text was JSON when it was written, but may be damaged. */
export type StoredRow = { readonly id: string; readonly json: string };

/** A row of settings, with the value as JSON. */
export type StoredSetting = { readonly key: SettingKey; readonly value: string };

/** Everything in the database, unchecked. */
export type StoredRows = {
  readonly blocks: StoredValues;
  readonly days: StoredValues;
  readonly pages: StoredValues;
  /** How many notes and pages were saved; null in databases of earlier versions, which didn't store it. */
  readonly count: number | null;
  readonly settings: readonly StoredSetting[];
  /** Null when none is stored: such a database counts as current. */
  readonly version: number | null;
};

export type Assembled = {
  readonly state: SavedState;
  readonly unreadableIds: readonly string[];
  readonly unreadablePageIds: readonly string[];
  /** What was saved but is in no row any more. */
  readonly missing: Missing;
  /** The content of the rows. Where it differs from `state`, the rows must be written again. */
  readonly written: WrittenState;
};

type Options = {
  /** Notes and pages from elsewhere, for those that the rows have lost. */
  readonly found?: Pick<NoteData, 'blocks' | 'pages'>;
  readonly readNote?: typeof readBlock;
  /** Whether this very version of the application wrote all rows. */
  readonly isSameVersion?: boolean;
};

/** Precedes a page's id where notes and pages share a list. */
export const PAGE_PREFIX = 'page:';

/**
 * The saved state in the rows, and the ids of rows that can't be read. The launch must set those aside: the
 * next save deletes what isn't in the state. Notes and pages in `found` replace unreadable and missing rows.
 */
export function assembleFromRows(
  rows: StoredRows,
  { found, readNote = readBlock, isSameVersion = false }: Options = {},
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
  // Migrations and checks copy the records that they change, so a comparison by identity writes only those again.
  const written = {
    data: stored.data as NoteData,
    settings: isCurrent ? state.settings : {},
  };
  return {
    state,
    unreadableIds: blocks.unreadable,
    unreadablePageIds: pages.unreadable,
    missing: {
      ...findMissing(data, rows.count),
      settings: lostSettings(settingRows, isSameVersion),
    },
    written,
  };
}

/**
 * Brings back rows that were set aside at an earlier launch and can be read now, unless their id is in use.
 * `returned` has the ids of those rows.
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

/** Checks the settings and fills in defaults, also for a theme that doesn't exist. */
export function completeSettings(stored: unknown): Settings {
  const settings = savedSettings(stored);
  return own(THEME_KINDS, settings.theme)
    ? settings
    : { ...settings, theme: DEFAULT_SETTINGS.theme };
}
