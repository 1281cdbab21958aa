/** A piece of text and where it stands: fractions of its page, from the top left. */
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
  /** Some of it was read in pictures, where no line is quite as high as the next. */
  readonly hasPictures?: boolean;
};

export type ReadOptions = {
  /** Ends it, as a failure. */
  readonly signal?: AbortSignal;
  /** Hears of each page before it is read. */
  readonly onPage?: (page: number, pages: number) => void;
};

type ScanOptions = ReadOptions & {
  /** Asks whether another page follows those photographed, where they come one by one. */
  readonly wantsMore: (photographed: number) => Promise<boolean>;
};

/** Reads the words of what is printed or photographed, on the device itself. */
export type Reader = {
  /** The text of a PDF file. */
  pdfText(address: string, options?: ReadOptions): Promise<ReadPages>;
  /** The text in a picture. */
  recognizeText(address: string, options?: ReadOptions): Promise<Pick<ReadPages, 'fragments'>>;
  isScanAvailable(): Promise<boolean>;
  /** Lets the user photograph pages of paper; null when they cancel. */
  scanDocument(options: ScanOptions): Promise<ReadPages | null>;
};

/** Lines that belong together, by their places among all lines. */
export type LineGroup = { readonly title: string; readonly lines: readonly number[] };

/** Groups loose lines under short titles; null where the device has no language model for it. */
export type GroupLines = (lines: readonly string[]) => Promise<readonly LineGroup[] | null>;
