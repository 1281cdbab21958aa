import { type Tick, ticksIn } from '@/model/notes/tickItems';
import { blockAllDone } from '@/model/notes/writtenItems';
import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import { tellOf } from './happenings';

/** Emits events for the items that were ticked between `before` and `after`, and for finished lists. */
export function tellOfTicks(before: NoteData, after: NoteData, ticks: readonly Tick[]): void {
  for (const blockId of new Set(ticks.map((tick) => tick.blockId))) {
    const was = own(before.blocks, blockId);
    const is = own(after.blocks, blockId);
    if (!was || !is || was === is) continue;
    const open = new Set(ticksIn(was).flatMap(({ itemId, done }) => (done ? [] : itemId)));
    for (const { itemId, done } of ticksIn(is))
      if (done && open.has(itemId)) tellOf('ticked', is, was);
    if (blockAllDone(is) && !blockAllDone(was)) tellOf('listFinished', is);
  }
}
