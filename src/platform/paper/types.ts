import type { FontSource } from 'expo-font';
import type { Permit } from '../permit';

export type PaperSize = 'Letter' | 'A4';

/** Shows the print dialog for a self-contained HTML document. */
export type PrintHtml = (html: string, paper: PaperSize, permit: Permit) => Promise<void>;

/** Makes a document only when it is needed. `sheetsBefore` is the number of pages before it. */
export type MakeDocument = (sheetsBefore: number) => Promise<string>;

/** Joins documents into one PDF and shares it. In the browser it opens the print dialog, which can save a PDF. */
export type SharePdf = (
  file: { readonly name: string; readonly title: string },
  paper: PaperSize,
  documents: readonly MakeDocument[],
  permit: Permit,
) => Promise<void>;

/**
 * The address of a photo for use in a document, or null if its file is missing. `among` is the number of
 * photos in the document: the more there are, the smaller each is made, so that all fit. Above `mostPhotos`
 * that would be visible.
 */
export type PhotoSource = (file: string, among: number) => Promise<string | null>;

/** The address of a font for use in a document. */
export type FontAddress = (font: FontSource) => Promise<string>;
