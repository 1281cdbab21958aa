import type { FontSource } from 'expo-font';
import type { Permit } from '../permit';

export type PaperSize = 'Letter' | 'A4';

/** Shows the print dialog for a document: HTML that needs nothing outside itself. */
export type PrintHtml = (html: string, paper: PaperSize, permit: Permit) => Promise<void>;

/** Makes a document when its turn comes. It is told how many sheets come before it. */
export type MakeDocument = (sheetsBefore: number) => Promise<string>;

/**
 * Makes one PDF of documents that follow each other, and hands it to the user. In the browser that is
 * the print dialog, which can save a PDF.
 */
export type SharePdf = (
  file: { readonly name: string; readonly title: string },
  paper: PaperSize,
  documents: readonly MakeDocument[],
  permit: Permit,
) => Promise<void>;

/**
 * The address that brings a photo into a document, or null for one that can't be had. Among many they
 * are made smaller, so that all of them find room; above `mostPhotos` one would see it.
 */
export type PhotoSource = (file: string, among: number) => Promise<string | null>;

/** The address that brings a font into a document. */
export type FontAddress = (font: FontSource) => Promise<string>;
