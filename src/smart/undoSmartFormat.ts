import { isSame } from '@/model/isSame';
import { newId } from '@/model/newId';
import { updateBlock } from '@/model/notes/noteOperations';
import { segmentRawText } from '@/model/notes/plainText';
import type { Block, Millis, NoteData, Segment } from '@/model/records';
import type { SmartFormatUndo } from './smartFormat';

/** The raw text of a segment, with each row on a line. */
export function segmentText(segment: Segment): string {
  if (segment.type === 'location') return segment.name;
  return segment.type === 'link' ? segment.url : segmentRawText(segment);
}

/**
 * Restores the typed text, newest record first. A segment that was edited since becomes plain text with its edits.
 * One that was moved or deleted stays as it is.
 */
export const undoSmartFormat = (
  data: NoteData,
  undo: readonly SmartFormatUndo[],
  updatedAt: Millis,
): NoteData =>
  undo.reduceRight(
    (changed, record) =>
      updateBlock(changed, record.blockId, (block) => revert(block, record), updatedAt),
    data,
  );

function revert(block: Block, record: SmartFormatUndo): Block {
  const title = record.title && block.title === record.title.to ? record.title.from : block.title;
  const segments = revertSegments(block.segments, record);
  return title === block.title && segments === block.segments
    ? block
    : { ...block, title, segments };
}

function revertSegments(segments: readonly Segment[], record: SmartFormatUndo) {
  const { original, produced } = record;
  // The original became the title. It was the first line, so it returns to the top.
  if (produced.length === 0) {
    const isBack = segments.some(({ id }) => id === original.id);
    return isBack ? segments : [{ ...original, smartFormatOptOut: true }, ...segments];
  }
  const at = segments.findIndex(({ id }) => id === produced[0]?.id);
  const run = segments.slice(at, at + produced.length);
  const isWhole = at >= 0 && produced.every(({ id }, index) => id === run[index]?.id);
  const typed = isWhole ? asTyped(run, record) : null;
  if (!typed) return segments;
  // A sync may have restored the text here with another device's changes.
  const isBack = segments.some((segment) => segment.id === typed.id && !run.includes(segment));
  const id = isBack ? newId() : typed.id;
  return segments.toSpliced(at, produced.length, { ...typed, id, smartFormatOptOut: true });
}

function asTyped(run: readonly Segment[], { original, produced, title }: SmartFormatUndo) {
  if (isSame(run, produced)) return original;
  if (original.type !== 'text') return null;
  const parts = title?.line ? [title.line, ...run] : run;
  return { ...original, text: parts.map(segmentText).join('\n') };
}
