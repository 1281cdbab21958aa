import type { Block, Millis, Segment } from '@/model/records';
import type { FunEvent } from './FunEvent';
import { sameSegments } from './sameSegments';

const SPEEDY_MS: Millis = 5000;

type FinishContext = {
  readonly now: Millis;
  /** When each checklist got its first tick, by segment id. `finishEvents` adds to it. */
  readonly listTicks: Map<string, Millis>;
  readonly theme: string;
};

/** The events for a tick, if it finished a checklist of the note. */
export function finishEvents(
  was: Block,
  is: Block,
  { now, listTicks, theme }: FinishContext,
): FunEvent[] {
  return sameSegments(was, is).flatMap(([before, after]) => {
    if (before.type !== 'checklist' || after.type !== 'checklist') return [];
    if (!before.items.some(isDone) && after.items.some(isDone)) listTicks.set(after.id, now);
    if (isComplete(before) || !isComplete(after)) return [];
    const began = listTicks.get(after.id) ?? Number.NEGATIVE_INFINITY;
    return praise(after.items.length, now - began, theme) ?? [];
  });
}

function praise(items: number, took: Millis, theme: string): FunEvent | null {
  if (items >= 3 && took < SPEEDY_MS) {
    return { key: 'speedrun', message: 'Speedrun ✓', once: false };
  }
  if (items >= 10) return { key: 'big-list', message: 'Look at you go 🏃', once: false };
  if (theme === 'gamer') return null;
  const message = 'In Zizaze Zid this would’ve been an achievement card 👀';
  return { key: 'tie-in-gamer', message, once: true };
}

const isDone = ({ done }: { readonly done?: boolean }) => done === true;

const isComplete = (segment: Segment) =>
  segment.type === 'checklist' && segment.items.length > 0 && segment.items.every(isDone);
