// The messages about a pass of Smart Format.

import { isSame } from '@/model/isSame';
import { isListKind } from '@/model/kinds';
import { own } from '@/model/own';
import type { NoteData, Segment, SegmentKind } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import type { SmartFormatUndo } from './smartFormat';
import { segmentText } from './undoSmartFormat';

type Records = readonly SmartFormatUndo[];

const MADE: Partial<Record<SegmentKind, string>> = {
  timeline: 'Made it a timeline',
  sum: 'Added it up',
  tally: 'Made it a tally',
  log: 'Made it a log',
  table: 'Made it a table',
  toggle: 'Made it a toggle',
  link: 'Made it a link card',
  columns: 'Made it two columns',
  quote: 'Made it a quote',
  callout: 'Made it a callout',
  checklist: 'Made it a checklist',
  numbered: 'Made it a numbered list',
  bullets: 'Made it a list',
};

/** The segments that texts became, except for texts. */
const madeSegments = (undo: Records): readonly Segment[] =>
  undo
    .filter(({ original }) => original.type === 'text')
    .flatMap(({ produced }) => produced)
    .filter(({ type }) => type !== 'text');

/** smartFormatMessage(undo) // 'Made it a checklist · titled Groceries' */
export function smartFormatMessage(undo: Records): string {
  const title = undo.find((record) => record.title)?.title?.to;
  const change = madeMessage(madeSegments(undo)) ?? boldMessage(undo);
  if (!title) return change ?? 'Smart Format applied';
  return change ? `${change} · titled ${title}` : `Titled ${title}`;
}

function madeMessage(made: readonly Segment[]): string | undefined {
  const [first] = made;
  if (made.length < 2) return first && MADE[first.type];
  return made.every(({ type }) => isListKind(type))
    ? `Made ${made.length} lists`
    : `Made ${made.length} sections`;
}

function boldMessage(undo: Records): string | undefined {
  const bolded = undo.flatMap((record) => record.bolded).map(visibleText);
  const [first, second, ...more] = new Set(bolded);
  if (second === undefined) return first && `Bolded ${first}`;
  return more.length > 0 ? `Bolded ${first}, ${second} and more` : `Bolded ${first} and ${second}`;
}

/** The typed text, for the card below the note. */
export const typedText = (undo: Records): string =>
  undo.map(({ original }) => visibleText(segmentText(original))).join('\n');

const isUnchanged = ({ original, produced }: SmartFormatUndo) =>
  produced.length === 0 || (produced.length === 1 && isSame(produced[0], original));

/** Whether more than a title changed. */
export const changedContent = (undo: Records): boolean => !undo.every(isUnchanged);

/** Whether only words became bold, which needs no message. */
export const onlyBolded = (undo: Records): boolean =>
  undo.some(({ bolded }) => bolded.length > 0) &&
  undo.every(
    ({ original, produced, title }) =>
      !title && produced.length === 1 && produced[0]?.type === original.type,
  );

export const madeKinds = (undo: Records): SegmentKind[] => [
  ...new Set(madeSegments(undo).map(({ type }) => type)),
];

/** Whether all segments are still in their notes, unchanged since the pass. */
export const stillAsMade = (data: NoteData, undo: Records): boolean =>
  undo.every(({ blockId, produced }) => {
    const segments = own(data.blocks, blockId)?.segments;
    return produced.every((made) =>
      segments?.some((segment) => segment.id === made.id && isSame(segment, made)),
    );
  });

/** How many passes always show the typed text. */
const TYPED_CARD_FIRST = 10;

export type TypedCardMemory = {
  readonly count: number;
  readonly kinds: readonly string[];
  readonly always: boolean;
};

export type TypedCardDecision = {
  readonly show: boolean;
  readonly count: number;
  readonly kinds: readonly string[];
};

/**
 * Whether to show the typed text: after the first passes, if the user wants it always, and for each kind of block
 * that is new to them.
 */
export function typedCard(
  { count, kinds, always }: TypedCardMemory,
  made: readonly SegmentKind[],
): TypedCardDecision {
  const fresh = made.filter((kind) => !kinds.includes(kind));
  return {
    show: always || count < TYPED_CARD_FIRST || fresh.length > 0,
    count: count + 1,
    kinds: [...kinds, ...fresh],
  };
}
