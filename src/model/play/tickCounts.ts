import { valuesOf } from '@/model/layeredMap';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, NoteData } from '@/model/records';

export type TickCounts = {
  /** What is left in the lists of the day. */
  readonly open: number;
  readonly doneToday: number;
  /** The ticked items in all notes. */
  readonly ever: number;
};

/** Counts the items of checklists. */
export function tickCounts(data: NoteData, dayKey: DayKey): TickCounts {
  const ofDay = (own(data.days, dayKey) ?? []).flatMap((id) => {
    const block = own(data.blocks, id);
    return block ? [ticksIn(block)] : [];
  });
  return {
    open: sum(ofDay.map(({ open }) => open)),
    doneToday: sum(ofDay.map(({ done }) => done)),
    ever: ticksEver(data.blocks),
  };
}

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);

const ticksIn = perRecord((block: Block) => {
  const items = block.segments.flatMap((segment) =>
    segment.type === 'checklist' ? segment.items : [],
  );
  const done = items.filter((item) => item.done).length;
  return { done, open: items.length - done };
});

const ticksEver = perRecord((blocks: NoteData['blocks']) =>
  sum(valuesOf(blocks).map((block) => ticksIn(block).done)),
);
