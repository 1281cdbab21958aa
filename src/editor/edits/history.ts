// Undo while a note is written. A step is the note's content before and after it, so everything that
// happens in the note is taken back in its order: typing, a line that became a list, a removed row.

import { segmentPlainText } from '@/model/notes/plainText';
import { own } from '@/model/own';
import type { Block, Millis } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { type TextSelection, useUI } from '@/state/useUI';

type Content = Pick<Block, 'title' | 'segments'>;

type Step = {
  readonly from: Content;
  readonly to: Content;
  /** Where the caret was before it. */
  readonly caret: { readonly key: string | null; readonly selection: TextSelection };
  /** The last character of a typed step; other steps stand for themselves. */
  readonly typedAt?: Millis;
};

/** Typing is taken back in bursts, up to where the user paused. */
const PAUSE_MS = 1000;
const MOST_STEPS = 200;
/** What one key adds or takes away. A cut paragraph or a pasted one comes back by itself. */
const MOST_TYPED = 2;

let done: readonly Step[] = [];
let undone: readonly Step[] = [];

const openNote = () =>
  own(useNotes.getState().data.blocks, useUI.getState().editing?.blockId ?? '');

const isSame = (a: Content, b: Content) => a.title === b.title && a.segments === b.segments;

const lengthOf = ({ title, segments }: Content) =>
  segments.reduce((sum, segment) => sum + segmentPlainText(segment).length, title.length);

function currentCaret(): Step['caret'] {
  const { focusedKey, selection } = useUI.getState();
  return { key: focusedKey, selection };
}

/** Runs a change; when it changes the open note, it can be taken back. */
export function recordStep(change: () => void, typed: boolean): void {
  const from = openNote();
  const caret = currentCaret();
  change();
  const to = openNote();
  if (!from || !to || isSame(from, to)) return;

  const isSmall = Math.abs(lengthOf(to) - lengthOf(from)) <= MOST_TYPED;
  const typedAt = typed && isSmall ? performance.now() : undefined;
  const last = done.at(-1);
  // Somebody else changed the note in between: what was before can't be brought back without harm.
  const isNext = last !== undefined && isSame(last.to, from);
  const goesOn =
    isNext &&
    typedAt !== undefined &&
    last.typedAt !== undefined &&
    typedAt - last.typedAt < PAUSE_MS &&
    last.caret.key === caret.key;
  const before = isNext ? done.slice(goesOn ? -MOST_STEPS : 1 - MOST_STEPS) : [];
  done = goesOn
    ? before.with(-1, { ...last, to, typedAt })
    : [...before, { from, to, caret, typedAt }];
  undone = [];
}

export function undoStep(): void {
  const back = takeBack(done.at(-1));
  if (back) undone = [...undone, back];
  done = back ? done.slice(0, -1) : [];
}

export function redoStep(): void {
  const back = takeBack(undone.at(-1));
  if (back) done = [...done, back];
  undone = back ? undone.slice(0, -1) : [];
}

/** Returns the step that takes this one back again, or null when the note is no longer as it left it. */
function takeBack(step: Step | undefined): Step | null {
  const note = openNote();
  if (!step || !note || !isSame(note, step.to)) return null;
  const back: Step = { from: step.to, to: step.from, caret: currentCaret() };
  const { setSegments, setTitle } = useNotes.getState();
  setTitle(note.id, step.from.title);
  setSegments(note.id, () => step.from.segments);
  const { key, selection } = step.caret;
  if (key) useUI.getState().requestFocus(key, selection, true);
  return back;
}
