import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock, removeBlock, updateBlock } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';

const DAY = '2026-03-02';

/**
 * Writes, edits or deletes a note. The result only depends on the number of the step, which is stored in the settings.
 * So the notes found on disk can be compared with `stateAfter` that step.
 */
export function typeStep({ data, settings }: SavedState, step: number): SavedState {
  const id = `note${step % 7}`;
  const title = `Typed in step ${step} 😀`;
  const note = { ...makeBlock('text', DAY, step), id, title, segments: [] };
  const change = (notes: typeof data) => {
    if (!own(notes.blocks, id)) return insertBlock(notes, note, 0);
    if (step % 5 === 0) return removeBlock(notes, id).data;
    return updateBlock(notes, id, (block) => ({ ...block, title }), step);
  };
  return { data: change(data), settings: { ...settings, typedCardCount: step } };
}

const EMPTY: SavedState = { data: { blocks: {}, days: {}, pages: {} }, settings: DEFAULT_SETTINGS };

export const stepsIn = ({ settings }: SavedState): number => settings.typedCardCount;

/** The notes after a number of steps. */
export function stateAfter(steps: number): SavedState {
  let state = EMPTY;
  for (let step = 1; step <= steps; step += 1) state = typeStep(state, step);
  return state;
}
