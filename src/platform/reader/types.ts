/** A piece of text with its position, as fractions of its page, from the top left. */
export type TextFragment = {
  readonly text: string;
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
  readonly page: number;
};

export type ReadPages = {
  readonly fragments: readonly TextFragment[];
  readonly pages: number;
  /** Whether some text was recognised in pictures. There the heights of lines vary a little. */
  readonly hasPictures?: boolean;
};

export type ReadOptions = {
  readonly signal?: AbortSignal;
  /** Called before each page is read. */
  readonly onPage?: (page: number, pages: number) => void;
};

type ScanOptions = ReadOptions & {
  /** Asks the user whether to photograph another page, on platforms that take them one by one. */
  readonly wantsMore: (photographed: number) => Promise<boolean>;
};

/** Reads text in files and photos, on the device itself. */
export type Reader = {
  /** The text of a PDF file. */
  pdfText(address: string, options?: ReadOptions): Promise<ReadPages>;
  /** The text in a picture. */
  recognizeText(address: string, options?: ReadOptions): Promise<Pick<ReadPages, 'fragments'>>;
  isScanAvailable(): Promise<boolean>;
  /** Lets the user photograph pages of paper; null if they cancel. */
  scanDocument(options: ScanOptions): Promise<ReadPages | null>;
};

/** Lines that belong together, by their index. */
export type LineGroup = { readonly title: string; readonly lines: readonly number[] };

/** Groups loose lines under short titles; null if the device has no language model. */
export type GroupLines = (lines: readonly string[]) => Promise<readonly LineGroup[] | null>;
