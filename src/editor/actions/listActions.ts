// The list tools as the user meets them: each change can be taken back for as long as its toast is up.

import { isSame } from '@/model/isSame';
import { isListSegment, LIST_KINDS } from '@/model/kinds';
import { focusKeys } from '@/model/notes/focusKeys';
import { own } from '@/model/own';
import type { Block, ListKind, Segment } from '@/model/records';
import {
  convertLists,
  LIST_KIND_LABELS,
  linesToChecklist,
  listKindsIn,
  removeDuplicates,
} from '@/model/rows/listTools';
import { howMany } from '@/model/text/howMany';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { ask } from '@/ui/dialog/dialog';
import { impactAsync } from '@/ui/haptics';
import { noteOf } from '../edits/noteOf';
import { mayWrite, segmentsOf, writeSegments } from '../edits/writeNote';
import { focusEnd } from '../rows/focusEnd';

type Change = {
  readonly blockId: string;
  readonly from: readonly Segment[];
  readonly to: readonly Segment[];
};

/** Writes the changes and offers to undo them, each as long as its note stays as it was left. */
function applyWithUndo(changes: readonly Change[], message: string): void {
  if (!changes.every(({ blockId }) => mayWrite(blockId))) return;
  for (const { blockId, to } of changes) writeSegments(blockId, () => to);
  void impactAsync('light');
  offerUndo(message, () => {
    for (const { blockId, from, to } of changes) {
      writeSegments(blockId, (now) => (isSame(now, to) ? from : now));
    }
  });
}

export function removeDuplicatesWithUndo(blockId: string): void {
  removeRepeats([blockId], 'No repeats in this list');
}

export function removePageDuplicatesWithUndo(pageId: string): void {
  const page = own(useNotes.getState().data.pages, pageId);
  if (page) removeRepeats(page.blockIds, 'No repeats on this page');
}

function removeRepeats(blockIds: readonly string[], none: string): void {
  let count = 0;
  const changes = blockIds.flatMap((blockId): Change[] => {
    const from = segmentsOf(blockId);
    const { block, removed } = removeDuplicates({ segments: from });
    count += removed;
    return removed > 0 ? [{ blockId, from, to: block.segments }] : [];
  });
  if (count > 0) {
    applyWithUndo(changes, `Removed ${howMany(count, 'repeat')}`);
  } else {
    useUI.getState().showToast({ kind: 'info', message: none, durationMs: 2500 });
  }
}

const MADE: Readonly<Record<ListKind, string>> = {
  checklist: 'Made it a checklist',
  bullets: 'Made it bullets',
  numbered: 'Made it a numbered list',
};

export function convertListWithUndo(blockId: string, kind: ListKind): void {
  const from = segmentsOf(blockId);
  const { segments: to } = convertLists({ segments: from }, kind);
  if (to !== from) applyWithUndo([{ blockId, from, to }], MADE[kind]);
}

/** Asks which kind of list the note's lists are to be. */
export async function chooseListKind(blockId: string): Promise<void> {
  const block = noteOf(blockId);
  if (!block || !mayWrite(blockId)) return;
  const kinds = kindsToOffer(block);
  const answer = await ask('Change this list to', '', [
    ...kinds.map((kind) => ({ label: LIST_KIND_LABELS[kind] })),
    { label: 'Cancel', kind: 'cancel' },
  ]);
  const chosen = kinds.find((kind) => LIST_KIND_LABELS[kind] === answer);
  if (chosen) convertListWithUndo(blockId, chosen);
}

/** All kinds, but not the one that every list of the note already is. */
function kindsToOffer(block: Block): readonly ListKind[] {
  const [only, ...others] = listKindsIn(block);
  return LIST_KINDS.filter((kind) => others.length > 0 || kind !== only);
}

/** True when it made the lines under the selection a checklist. Offsets are in the stored text. */
export function selectedLinesToChecklist(
  blockId: string,
  segId: string,
  start: number,
  end: number,
): boolean {
  const from = segmentsOf(blockId);
  const at = from.findIndex((segment) => segment.id === segId);
  const segment = from[at];
  const made =
    segment?.type === 'text' && end > start ? linesToChecklist(segment, start, end) : null;
  if (!made) return false;
  const to = from.toSpliced(at, 1, ...made);
  applyWithUndo([{ blockId, from, to }], 'Made the lines a checklist');
  const last = made.find(isListSegment)?.items.at(-1);
  if (last) focusEnd(focusKeys.item(last.id), last.text);
  return true;
}
