import { noteTiles, pageTiles, type Tile } from '@/editor/toolbar/picker/tiles';

/** The blocks to explain: for a page, those come first that only a page can hold. */
export const guideFor = (onPage: boolean, canScan: boolean): readonly Tile[] =>
  onPage ? [...pageTiles(), ...noteTiles(canScan)] : noteTiles(canScan);
