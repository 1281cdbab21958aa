import type { EditOutcome } from '@/model/notes/editOutcome';
import { firstFocusKey } from '@/model/notes/focusKeys';
import { makeListSegment, makePageSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { ListKind, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { lineShortcut } from '@/model/text/lineShortcuts';
import { kindOfDashes } from '@/smart/analysis/markedLines';
import { linesOf } from '@/smart/analysis/textShape';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { applyOutcome } from './applyOutcome';
import { noteOf } from './noteOf';
import { segmentsOf, writeTyped } from './writeNote';

/** Typing in a text. A line that begins like a list or a heading becomes one. */
export function changeText(blockId: string, id: string, text: string): void {
  const before = segmentsOf(blockId).find((segment) => segment.id === id);
  if (before?.type !== 'text') return;
  const { markEdited, setSelection } = useUI.getState();
  markEdited(id);
  const write = (segment: Segment) => (segment.type === 'text' ? { ...segment, text } : segment);
  writeTyped(blockId, id, write, 'typed');

  // Only what was just typed counts: pasted text stays as it is. The text was stored first, so that
  // Undo brings back the typed characters for a user who meant them.
  const isTyped = text.length === before.text.length + 1 && text.startsWith(before.text);
  const onPage = Boolean(noteOf(blockId)?.pageId);
  const { smartFormat, smartOff } = useNotes.getState().settings;
  const readsTitle = smartFormat && !smartOff.includes('lists') && !before.smartFormatOptOut;
  const written = segmentsOf(blockId);
  const converted = isTyped && convertLastLine(written, id, { onPage, readsTitle });
  if (!converted) return;
  for (const made of converted.segments) if (!written.includes(made)) markEdited(made.id);
  // Undo puts the caret behind the characters, and the field may not have reported it there yet.
  const end = visibleText(text).length;
  setSelection({ start: end, end });
  applyOutcome(blockId, converted);
}

type LineOptions = {
  readonly onPage: boolean;
  /** Whether a dash below a title such as 'Shopping' begins a checklist, as with pasted lines. */
  readonly readsTitle: boolean;
};

/**
 * Replaces the last line of a text by the segment that it stands for, such as '- ' by a list. Null
 * when it is just a line.
 */
export function convertLastLine(
  segments: readonly Segment[],
  segId: string,
  { onPage, readsTitle }: LineOptions,
): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  const segment = segments[at];
  if (segment?.type !== 'text') return null;
  const lineBreak = segment.text.lastIndexOf('\n');
  const text = segment.text.slice(0, Math.max(lineBreak, 0));
  const dashes = () => (readsTitle ? kindBelow(text, segments[at - 1]) : 'bullets');
  const made = makeFromLine(segment.text.slice(lineBreak + 1), onPage, dashes);
  if (!made) return null;
  const kept = text.trim() ? [{ ...segment, text }] : [];
  const focus = made.map(firstFocusKey).find(Boolean) ?? null;
  return { segments: segments.toSpliced(at, 1, ...kept, ...made), focus };
}

/** The list that a dash begins. An empty line between two groups of a checklist doesn't change their kind. */
function kindBelow(text: string, before: Segment | undefined): ListKind {
  const above = linesOf(text).at(-1);
  if (above === undefined) return before?.type === 'checklist' ? 'checklist' : 'bullets';
  return kindOfDashes(visibleText(above));
}

/** `dashes` tells which list a dash begins. It reads the text above, so don't call it at each key. */
function makeFromLine(
  line: string,
  onPage: boolean,
  dashes: () => ListKind,
): readonly Segment[] | null {
  if (onPage) {
    if (line === '# ') return [makePageSegment('heading')];
    if (line === '## ') return [{ ...makePageSegment('heading'), level: 2 } as Segment];
    if (line === '> ') return [makePageSegment('quote')];
    if (line === '---') return [makePageSegment('divider'), makeTextSegment()];
  }
  const kind = lineShortcut(line);
  if (!kind) return null;
  const list = makeListSegment(kind === 'bullets' ? dashes() : kind);
  const isTicked = /x/i.test(line);
  return [
    isTicked ? { ...list, items: list.items.map((item) => ({ ...item, done: true })) } : list,
  ];
}
