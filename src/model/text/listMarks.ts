import type { ListKind } from '@/model/records';

/** The box, number or bullet with which a line begins, and what follows it. */
export type MarkedLine = {
  readonly kind: ListKind;
  readonly text: string;
  /** Boxes only. */
  readonly done?: boolean;
  /** Numbers only: 2 for '2.' and 'b)' */
  readonly place?: number;
};

const BOX = '\\[[ xX✓✔]?\\]|\\([ xX]?\\)|[☐☑✅✔✓❌✗✘⬜☒][\\uFE0E\\uFE0F]?|🔲';
const BOX_RE = new RegExp(`^(?:(?:[-*•]|\\d+[.)])\\s*)?(${BOX})\\s*(\\S.*)$`, 'u');
const TICKED_RE = /[xX✓✔☑✅☒]/;

const NUMBER_RE = /^(\d+|[a-z])[.)]\s+(\S.*)$/;
// The last sign is the bullet of the Symbol font, which PDF files and older word processors use.
// A sign right before a digit is a minus, one before another sign part of a word: '-5', '--help'.
const BULLET_RE =
  /^(?:\*\s+|->\s*|[-•—–›>·▪◦★→\uf0b7](?:\s+|(?![-–—>=]|[$€£¥₹₩₽]?[.,]?\d)))(\S.*)$/u;

/** Most lines begin with a word: one look spares them the search for a mark. */
const MAY_BE_MARKED_RE = /^(?:[^a-z]|[a-z][.)])/i;

/**
 * Reads the mark of a line, null when it has none.
 *
 *     readMark('- [x] milk') // { kind: 'checklist', text: 'milk', done: true }
 */
export function readMark(line: string): MarkedLine | null {
  if (!MAY_BE_MARKED_RE.test(line)) return null;
  const [, box, item] = BOX_RE.exec(line) ?? [];
  if (box && item) return { kind: 'checklist', text: item, done: TICKED_RE.test(box) };
  const [, number, step] = NUMBER_RE.exec(line) ?? [];
  if (number && step) return { kind: 'numbered', text: step, place: listNumber(number) };
  const text = BULLET_RE.exec(line)?.[1];
  return text ? { kind: 'bullets', text } : null;
}

const listNumber = (mark: string) =>
  /\d/.test(mark) ? Number(mark) : mark.charCodeAt(0) - 'a'.charCodeAt(0) + 1;
