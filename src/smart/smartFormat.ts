// Smart Format: when the user leaves a note, typed text becomes lists, plans and sums. Each change returns a record
// with which Undo restores the typed text.

import { entriesIn, madeId } from '@/model/join/entryCopy';
import { DEFAULT_TEXT_TITLE, isListSegment, isRowSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import { updateBlock } from '@/model/notes/noteOperations';
import { segmentPlainText } from '@/model/notes/plainText';
import { settleTypedTimes } from '@/model/notes/settleTypedTimes';
import { madeOnDay } from '@/model/notes/writtenOn';
import { own } from '@/model/own';
import type {
  Block,
  DayKey,
  Millis,
  NoteData,
  Page,
  Row,
  RowSegment,
  Segment,
  SegmentKind,
  TextSegment,
} from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { analyzeAll } from './analysis/analyzeAll';
import { isCode } from './analysis/keepOut';
import { linesOf } from './analysis/textShape';
import { isPoem } from './analysis/verse';
import { emphasize } from './emphasis';
import { isGerman } from './names';
import { type Format, proposalSegments, rowIds } from './proposalSegments';
import { introLabel, titleFor, topicTitle } from './smartTitles';

/** A changed segment, with everything that Undo needs. */
export type SmartFormatUndo = {
  readonly blockId: string;
  readonly original: TextSegment | RowSegment;
  /**
   * The segments that replaced it. The original itself if only the note's title changed, and none if the original was
   * the first line of the note and became its title.
   */
  readonly produced: readonly Segment[];
  readonly bolded: readonly string[];
  readonly title?: {
    readonly from: string;
    readonly to: string;
    /** The line that became the title. */
    readonly line?: TextSegment;
  };
};

export type SmartFormatOptions = {
  readonly bold?: boolean;
  readonly links?: boolean;
  /** Missing if the note must keep its title. */
  readonly titles?: { readonly today: DayKey };
  /** Kinds that the user has switched off. */
  readonly off?: readonly SegmentKind[];
  /** The current time, to read typed hours without am or pm. */
  readonly now: Millis;
};

/** The groups that the user can switch off, by the name that the setting `smartOff` stores. */
export const SMART_GROUPS = {
  lists: ['checklist', 'bullets', 'numbered'],
  timelines: ['timeline'],
  totals: ['sum', 'tally'],
  logs: ['log'],
  pageBlocks: ['columns', 'quote', 'callout', 'table', 'toggle'],
} as const satisfies Record<string, readonly SegmentKind[]>;

/** offKinds(['totals']) // ['sum', 'tally'] */
export const offKinds = (groups: readonly string[]): SegmentKind[] =>
  groups.flatMap((group) => own<readonly SegmentKind[]>(SMART_GROUPS, group) ?? []);

type Analyse = typeof analyzeAll;
type Pass = { readonly block: Block; readonly undo: readonly SmartFormatUndo[] };

/** Formats the edited segments of a note and sets its title. Returns the same data if there is nothing to do. */
export function applySmartFormat(
  data: NoteData,
  blockId: string,
  segmentIds: readonly string[],
  options: SmartFormatOptions,
): { readonly data: NoteData; readonly undo: readonly SmartFormatUndo[] } {
  const analyse = cachedAnalysis();
  const undo: SmartFormatUndo[] = [];
  let block = own(data.blocks, blockId);
  for (const segmentId of segmentIds) {
    const formatted = block && smartFormatSegment(block, segmentId, options, analyse);
    if (!formatted) continue;
    const settled = withSettledTimes(
      formatted,
      own(data.pages, formatted.block.pageId ?? ''),
      options.now,
    );
    block = settled.block;
    undo.push(settled.undo);
  }
  if (!block) return { data, undo };
  const pass = mayBeTitled(block, options.titles)
    ? (titledByHeading({ block, undo }, segmentIds, options) ??
      titled({ block, undo }, segmentIds, options, analyse))
    : { block, undo };
  return { data: updateBlock(data, blockId, () => pass.block, options.now), undo: pass.undo };
}

/** Caches `analyzeAll`: blocks and title are made from the same analysis. */
function cachedAnalysis(): Analyse {
  const cache = new Map<string, ReturnType<Analyse>>();
  return (text, options) => {
    if (!cache.has(text)) cache.set(text, analyzeAll(text, options));
    return cache.get(text) ?? null;
  };
}

type Formatted = { readonly block: Block; readonly undo: SmartFormatUndo };

/** Reads the times of a text like those of rows typed one by one. */
function withSettledTimes(
  { block, undo }: Formatted,
  page: Page | undefined,
  now: Millis,
): Formatted {
  if (undo.original.type !== 'text') return { block, undo };
  const settled = settleTypedTimes(block, rowIds(undo.produced), now, page);
  const start = block.segments.indexOf(undo.produced[0] as Segment);
  const produced = settled.segments.slice(start, start + undo.produced.length);
  return { block: settled, undo: { ...undo, produced } };
}

/** Formats one segment. Null if it stays as it is. */
function smartFormatSegment(
  block: Block,
  segmentId: string,
  options: SmartFormatOptions,
  analyse: Analyse,
): Formatted | null {
  const at = block.segments.findIndex((segment) => segment.id === segmentId);
  const original = block.segments[at];
  if (!original || !mayBeFormatted(original)) return null;

  const bolded: string[] = [];
  let german: boolean | undefined;
  const capitalsTell = () => {
    german ??= isGerman(segmentPlainText(original));
    return !german;
  };
  const format: Format = (text) => {
    const emphasized = options.bold ? emphasize(text, capitalsTell) : null;
    if (!emphasized) return text;
    bolded.push(...emphasized.bolded);
    return emphasized.text;
  };
  const produced =
    original.type === 'text'
      ? formatText(original, block, options, format, analyse)
      : formatRows(original, format);
  if (!produced) return null;
  return {
    block: { ...block, segments: block.segments.toSpliced(at, 1, ...produced) },
    undo: { blockId: block.id, original, produced, bolded },
  };
}

const isOnPage = (block: Block) => block.pageId !== undefined;

const mayBeFormatted = (segment: Segment): segment is TextSegment | RowSegment =>
  (segment.type === 'text' || (isRowSegment(segment) && segment.type !== 'tally')) &&
  !segment.smartFormatOptOut;

function formatText(
  segment: TextSegment,
  block: Block,
  { links, off = [] }: SmartFormatOptions,
  format: Format,
  analyse: Analyse,
): readonly Segment[] | null {
  const proposals = analyse(segment.text, { page: isOnPage(block), links });
  if (proposals && !proposals.some(({ kind }) => off.includes(kind))) {
    const taken = new Set(entriesIn(block.segments).map(({ id }) => id));
    const made = proposalSegments(proposals, format, (what) => madeId(segment.id, what, taken));
    return madeOnDay(made, segment.writtenOn);
  }
  // Bold markers would break code, and don't belong in a poem.
  const lines = linesOf(segment.text);
  const text = isCode(lines) || isPoem(lines) ? segment.text : format(segment.text);
  // The segment keeps its id: another person may be writing in it, too.
  return text === segment.text ? null : [{ ...segment, text }];
}

/** The list and its rows keep their ids: another device may be ticking them. */
function formatRows(segment: RowSegment, format: Format): readonly Segment[] | null {
  const rows = mapChanged<Row>(segment.items, (row) => {
    const text = format(row.text);
    return text === row.text ? row : { ...row, text };
  });
  return rows === segment.items ? null : [withRows(segment, rows)];
}

const mayBeTitled = (block: Block, titles: SmartFormatOptions['titles']) =>
  titles !== undefined &&
  !block.movedTo &&
  block.title === DEFAULT_TEXT_TITLE &&
  (isOnPage(block) || block.dayKey >= titles.today);

/**
 * Moves the line above the note's only list into the title. After a dash, the editor makes a list while the user still
 * types, so the list is no longer in the text that `titled` analyses.
 */
function titledByHeading(
  { block, undo }: Pass,
  edited: readonly string[],
  { off = [] }: SmartFormatOptions,
): Pass | null {
  const [line, list, ...others] = block.segments;
  // The title of an older note can't tell on which day its 'Tomorrow' was written.
  if (line?.type !== 'text' || line.smartFormatOptOut || line.writtenOn) return null;
  if (!list || !isListSegment(list) || others.some(isListSegment)) return null;
  if (!edited.includes(list.id) || off.includes(list.type)) return null;
  const to = introLabel(line.text);
  if (!to) return null;

  const bolded = undo.find(({ produced }) => produced.includes(line));
  const moved: SmartFormatUndo = {
    blockId: block.id,
    original: bolded?.original ?? line,
    produced: [],
    bolded: [],
    title: { from: block.title, to },
  };
  return {
    block: { ...block, title: to, segments: block.segments.slice(1) },
    undo: [moved, ...undo.filter((record) => record !== bolded)],
  };
}

/** Names the note after the first text that was formatted, or else the first that was edited. */
function titled(
  { block, undo }: Pass,
  edited: readonly string[],
  { links }: SmartFormatOptions,
  analyse: Analyse,
): Pass {
  const record =
    undo.length > 0
      ? undo.find(({ original }) => original.type === 'text')
      : unchanged(block, edited);
  if (record?.original.type !== 'text') return { block, undo };

  const { text } = record.original;
  const found = titleFor(text, analyse(text, { page: isOnPage(block), links }) ?? []);
  const isText = record.produced.every(({ type }) => type === 'text');
  const title = found?.title ?? (isText ? topicTitle(text) : null);
  if (!title) return { block, undo };

  const [line, ...rest] = record.produced;
  const movesLine = found?.fromIntro && line?.type === 'text' && rest.length > 0;
  const change = { from: block.title, to: title };
  const named: SmartFormatUndo = movesLine
    ? { ...record, produced: rest, title: { ...change, line } }
    : { ...record, title: change };
  const segments = movesLine ? block.segments.filter(({ id }) => id !== line.id) : block.segments;
  return {
    block: { ...block, title, segments },
    undo: undo.length > 0 ? undo.map((other) => (other === record ? named : other)) : [named],
  };
}

/** The record of a text that stayed as it is, but gave the note its title. */
function unchanged(block: Block, edited: readonly string[]): SmartFormatUndo | undefined {
  const original = block.segments.find(
    (segment): segment is TextSegment =>
      segment.type === 'text' &&
      edited.includes(segment.id) &&
      !segment.smartFormatOptOut &&
      segment.text.trim() !== '',
  );
  return original && { blockId: block.id, original, produced: [original], bolded: [] };
}
