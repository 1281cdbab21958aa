/** The longest file, web page or PDF that is read. */
export const MAX_BYTES = 5 * 1024 * 1024;
export const NO_TYPE = 'Vellumary can read PDF, Word, Excel, CSV, Markdown and text files.';
export const OLDER_OFFICE =
  'That is an older kind of Word or Excel file. Save it as .docx or .xlsx, and import that.';
export const FILE_TOO_BIG = 'That file is over 5 MB. Try a smaller one, or split it.';
export const NO_WORDS =
  'No words could be found in it. If it was scanned, a sharper picture may help.';
export const NO_LINK = 'That doesn’t look like a link.';
export const HAS_PASSWORD = 'That PDF has a password. Save a copy without one, and import that.';
