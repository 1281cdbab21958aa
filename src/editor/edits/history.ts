// Undo while a note is written. A step is the note's content before and after it, so everything that
// happens in the note is taken back in its order: typing, a line that became a list, a removed row,
// and also what was done while it was closed, such as a tick on its card.

import { isSame } from '@/model/isSame';
import { isRowSegment } from '@/model/kinds';
import { segmentRawText } from '@/model/notes/plainText';
import { textsOfSegment } from '@/model/notes/textsOfSegment';
import { own } from '@/model/own';
import type { Block, Millis, Segment } from '@/model/records';
import type { SmartFormatUndo } from '@/smart/smartFormat';
import { undoSmartFormat } from '@/smart/undoSmartFormat';
import { useNotes } from '@/state/useNotes';
import { type FocusRequest, useUI } from '@/state/useUI';
import { noteOf } from './noteOf';
import { type Content, placeOfChange } from './placeOfChange';
import { setTypedTimes, typedTimes } from './typedTimes';

type Step = {
  readonly from: Block;
  readonly to: Block;
  /** Where the caret was before it. */
  readonly caret: FocusRequest | null;
  /** The rows with a typed time before it, which must still be settled if it is taken back. */
  readonly typed: ReadonlySet<string>;
  /** Where the caret was when it was taken back. */
  readonly caretAfter?: FocusRequest | null;
  readonly typedAfter?: ReadonlySet<string>;
};

/**
 * Typing is undone by the burst and not by the character. What the application settles by itself is
 * undone with the step that it follows.
 */
export type StepKind = 'typed' | 'settled';

/** Typing is taken back in bursts, up to where the user paused. */
export const PAUSE_MS = 1000;
/** Of all notes together. */
const MOST_STEPS = 200;
/**
 * The most characters that one key adds or removes. More at once is a step of its own, such as a
 * pasted paragraph.
 */
export const MOST_TYPED = 2;

// The steps of all notes: a user may write in other notes before they notice a slip in this one.
let done: readonly Step[] = [];
let undone: readonly Step[] = [];
/** Until this time, what is typed joins the last step. */
let burstEnd: Millis = 0;
let burstAdds = false;

const openNote = () => noteOf(useUI.getState().editing?.blockId ?? '');

const lastOf = (steps: readonly Step[], note: Block | undefined) =>
  steps.findLast(({ from }) => from.id === note?.id);

const withoutNote = (steps: readonly Step[], note: Block) =>
  steps.filter(({ from }) => from.id !== note.id);

const without = (steps: readonly Step[], step: Step) => steps.filter((other) => other !== step);

/** By value: "Undo" and sync bring content back as new objects. Unchanged segments are compared at no cost. */
const sameContent = (a: Content, b: Content) =>
  a.title === b.title && isSame(a.segments, b.segments);

/** The caret if the note is open, also while the block picker has taken the place of the keyboard. */
function caretIn(blockId: string): FocusRequest | null {
  const { editing, focusedKey, picker, selection } = useUI.getState();
  const key = editing?.blockId === blockId ? (focusedKey ?? picker?.returnKey) : null;
  return key ? { key, selection, visible: true } : null;
}

/** Runs a change of a note, which becomes a step that can be undone. */
export function recordStep(blockId: string, change: () => void, kind?: StepKind): void {
  const from = noteOf(blockId);
  const caret = caretIn(blockId);
  const typed = typedTimes();
  change();
  const to = noteOf(blockId);
  if (!from || !to || sameContent(from, to)) return;

  const last = lastOf(done, from);
  // When something else changed the note since the last step, such as sync, the older steps are
  // dropped: undoing them would undo that, too.
  const isNext = last !== undefined && sameContent(last.to, from);
  if (isNext && !kind && sameContent(last.from, to)) {
    // This took back the last step: the "Undo" of a toast, or a title deleted right after it was
    // typed.
    wentBack(last);
    return;
  }
  const added = addedBy(from, to);
  const isTyping = kind === 'typed' && added <= MOST_TYPED;
  const now = performance.now();
  const step: Step = { from, to, caret, typed };
  // Deleting right after typing begins a new step, so that the deleted words can come back. So does typing in another
  // note.
  const isBurst = isTyping && now < burstEnd && last === done.at(-1) && !(burstAdds && added < 0);
  const goesOn = isNext && (kind === 'settled' || (isBurst && belongsTogether(last, step)));
  if (goesOn) done = [...without(done, last), { ...last, to }];
  else done = [...(isNext ? done : withoutNote(done, from)), step].slice(-MOST_STEPS);
  undone = withoutNote(undone, from);
  burstEnd = isTyping ? now + PAUSE_MS : 0;
  burstAdds = added > 0;
}

/**
 * Whether two steps are one burst. Replacing a selection joins the first letter typed in its place,
 * and a new line begins a new step.
 */
const belongsTogether = (last: Step, { from, to, caret }: Step) =>
  last.caret?.key === caret?.key && addedBy(to, from) <= MOST_TYPED && !beginsLine(from, to);

/** The text of a segment as it is typed, with times not yet as the clock shows them. */
const typedIn = (segment: Segment) =>
  isRowSegment(segment)
    ? textsOfSegment(segment)
        .map(([, text]) => text)
        .join('\n')
    : segmentRawText(segment);

/** The text of all segments that differ from the other content, with the title. */
const differingText = ({ title, segments }: Content, other: Content) =>
  [title, ...segments.filter((segment) => !other.segments.includes(segment)).map(typedIn)].join(
    '\n',
  );

const addedBy = (from: Content, to: Content) =>
  differingText(to, from).length - differingText(from, to).length;

const linesIn = (text: string) => text.split('\n').length;
const beginsLine = (from: Content, to: Content) =>
  linesIn(differingText(to, from)) > linesIn(differingText(from, to));

/**
 * Remembers what leaving a note made of it. A user who comes back can undo that first, and then
 * their own steps.
 */
export function recordLeaving(before: Block, undo: readonly SmartFormatUndo[]): void {
  const { data } = useNotes.getState();
  const formatted = own(data.blocks, before.id);
  const typed =
    undo.length > 0 ? own(undoSmartFormat(data, undo, Date.now()).blocks, before.id) : formatted;
  if (!formatted || !typed) return;
  const last = lastOf(done, before);
  const isNext = last !== undefined && sameContent(last.to, before);
  if (sameContent(before, formatted) || (!isNext && sameContent(typed, formatted))) return;
  const steps = isNext
    ? [...without(done, last), { ...last, to: typed }]
    : withoutNote(done, before);
  const format: Step = { from: typed, to: formatted, caret: null, typed: new Set() };
  done = sameContent(typed, formatted) ? steps : [...steps, format];
  undone = withoutNote(undone, before);
  burstEnd = 0;
}

/** False when there is nothing to take back in the open note. */
export function undoStep(): boolean {
  const step = lastOf(done, openNote());
  if (!step || !replaceContent(step.to, step.from)) return false;
  wentBack(step);
  // A letter deleted and typed again makes a step without a visible difference.
  return !sameContent(step.from, step.to) || undoStep();
}

export function redoStep(): void {
  const step = lastOf(undone, openNote());
  if (!step || !replaceContent(step.from, step.to)) return;
  undone = without(undone, step);
  done = [...done, step];
  burstEnd = 0;
  if (step.typedAfter) setTypedTimes(step.typedAfter);
  const place = changedIn(step.from, step.to);
  moveCaret(place && place.key !== step.caretAfter?.key ? place : step.caretAfter);
  if (sameContent(step.from, step.to)) redoStep();
}

/** Replaces the note's content, unless it is no longer the expected one. */
function replaceContent(expected: Content, content: Content): boolean {
  const note = openNote();
  if (!note || !sameContent(note, expected)) return false;
  const { setSegments, setTitle } = useNotes.getState();
  setTitle(note.id, content.title);
  setSegments(note.id, () => content.segments);
  return true;
}

function wentBack(step: Step): void {
  done = without(done, step);
  const after = { caretAfter: caretIn(step.from.id), typedAfter: typedTimes() };
  undone = [...undone, { ...step, ...after }].slice(-MOST_STEPS);
  burstEnd = 0;
  // The "Undo" of a toast may also change a closed note.
  if (openNote()?.id !== step.from.id) return;
  setTypedTimes(step.typed);
  moveCaret(step.caret ?? changedIn(step.to, step.from));
}

function changedIn(from: Content, to: Content): FocusRequest | null {
  const place = placeOfChange(from, to, openNote()?.id ?? '');
  return place && { key: place.key, selection: { start: place.end, end: place.end } };
}

function moveCaret(caret: FocusRequest | null | undefined): void {
  if (caret) useUI.getState().requestFocus(caret.key, caret.selection, caret.visible);
}
