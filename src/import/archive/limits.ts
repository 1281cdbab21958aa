import { ImportError } from '@/import/importDoc';

const MIB = 1024 * 1024;

export type ZipLimits = {
  /** For all entries in the archive, wanted or not. */
  readonly maxEntries: number;
  /** The unpacked size of one wanted entry. */
  readonly maxEntryBytes: number;
  /** The unpacked size of all entries that share a budget. */
  readonly maxTotalBytes: number;
};

/** For one Word or Excel file, also when it came out of another archive. */
export const OFFICE_LIMITS: ZipLimits = {
  maxEntries: 2_000,
  maxEntryBytes: 30 * MIB,
  maxTotalBytes: 60 * MIB,
};

/** For what other note applications export. */
export const BULK_LIMITS: ZipLimits = {
  maxEntries: 50_000,
  maxEntryBytes: 30 * MIB,
  maxTotalBytes: 200 * MIB,
};

/** The largest export of another note application that is opened at all. */
export const MAX_BULK_ZIP_BYTES = 300 * MIB;

/** For all sheets of a workbook together. */
export const MAX_XLSX_ROWS = 50_000;
export const MAX_XLSX_CELLS = 500_000;
/** The last column, counted from 0. */
export const MAX_XLSX_COL = 16_383;

export const TOO_BIG =
  'That file expands to far more than Vellumary can safely read. Try a smaller one.';
export const TOO_MANY =
  'That file holds too many parts for Vellumary to read safely. Try a smaller one.';
export const NOT_A_ZIP =
  'That file couldn’t be opened. It may be damaged, or not the kind of file it says.';
export const TOO_MANY_CELLS =
  'That spreadsheet is too large for Vellumary to read. Try exporting a smaller range.';

export const tooBig = () => new ImportError(TOO_BIG);
export const tooMany = () => new ImportError(TOO_MANY);
export const notAZip = () => new ImportError(NOT_A_ZIP);
export const tooManyCells = () => new ImportError(TOO_MANY_CELLS);
