import type { InsertedKind } from '@/editor/edits/addInsideBlock';
import { hasView } from '@/editor/segments/SegmentView';
import type { Ionicon, MaterialIcon } from '@/ui/Icon';

/**
 * The kinds of blocks in the picker. Places, photos and scans need further input before they are
 * inserted.
 */
export type TileKind = InsertedKind | 'location' | 'photo' | 'scan';

/** A block that can be picked, and its face: an icon, a few letters, or a drawing of its own. */
export type Tile = {
  readonly kind: TileKind;
  readonly label: string;
  readonly md?: MaterialIcon;
  readonly fallback?: Ionicon;
  readonly letters?: string;
  readonly color?: string;
};

const EVERYDAY: readonly Tile[] = [
  { kind: 'text', label: 'Text', md: 'format-text' },
  { kind: 'checklist', label: 'Checklist', md: 'format-list-checks' },
  { kind: 'bullets', label: 'Bullets', md: 'format-list-bulleted' },
  { kind: 'numbered', label: 'Numbered', letters: '1.' },
  { kind: 'timeline', label: 'Timeline' },
  { kind: 'log', label: 'Log', fallback: 'time-outline' },
  { kind: 'tally', label: 'Tally', letters: '+1' },
  { kind: 'sum', label: 'Sum', md: 'sigma' },
  { kind: 'location', label: 'Location' },
  { kind: 'link', label: 'Link', fallback: 'link-outline' },
  { kind: 'photo', label: 'Photo', fallback: 'image-outline' },
];

/** Reads paper into the note. */
const SCAN: Tile = { kind: 'scan', label: 'Scan', md: 'text-recognition' };

const PAGE_ONLY: readonly Tile[] = [
  { kind: 'heading', label: 'Heading', letters: 'H' },
  { kind: 'divider', label: 'Divider', md: 'minus' },
  { kind: 'table', label: 'Table', md: 'table' },
  { kind: 'callout', label: 'Callout', letters: '!', color: '#A16207' },
  { kind: 'toggle', label: 'Toggle', letters: '▸' },
  { kind: 'columns', label: 'Columns', md: 'view-split-vertical' },
  { kind: 'quote', label: 'Quote', md: 'format-quote-open' },
  { kind: 'sketch', label: 'Sketch', md: 'draw' },
];

const writable = (tiles: readonly Tile[]) =>
  tiles.filter(({ kind }) => kind !== 'scan' && hasView(kind));

/** The everyday blocks, which any note takes. */
export const noteTiles = (canScan: boolean) =>
  canScan ? [...writable(EVERYDAY), SCAN] : writable(EVERYDAY);
/** The blocks that only notes on a page take. */
export const pageTiles = () => writable(PAGE_ONLY);
