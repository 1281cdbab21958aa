import type { KeyboardEvent } from 'react';

const ITEMS = ['button', '[role="radio"]', '[role="tab"]', '[role="checkbox"]', '[role="menuitem"]']
  .map((item) => `${item}:not(:disabled, [aria-disabled="true"])`)
  .join();

export const itemsIn = (group: Element) => [...group.querySelectorAll<HTMLElement>(ITEMS)];

const WAYS: ReadonlyMap<string, -1 | 1> = new Map([
  ['ArrowLeft', -1],
  ['ArrowUp', -1],
  ['ArrowRight', 1],
  ['ArrowDown', 1],
]);

/**
 * Lets an arrow key, Home or End move the focus among the items of a group or menu that hears of the key.
 * Past the end comes what `goBeyond` shows; without it, the other end.
 */
export function moveFocus(
  event: KeyboardEvent<HTMLElement>,
  goBeyond?: (way: -1 | 1) => void,
): void {
  const { key, target, currentTarget: group, ctrlKey, metaKey, altKey, shiftKey } = event;
  const from = itemsIn(group).find((item) => item === target);
  if (!from || ctrlKey || metaKey || altKey || shiftKey) return;
  const next = itemAfter(from, key, group, goBeyond);
  if (!next) return;
  event.preventDefault(); // It would scroll the page.
  next.focus();
}

function itemAfter(
  from: HTMLElement,
  key: string,
  group: HTMLElement,
  goBeyond?: (way: -1 | 1) => void,
): HTMLElement | undefined {
  if (key === 'Home') return itemsIn(group)[0];
  if (key === 'End') return itemsIn(group).at(-1);
  const way = WAYS.get(key);
  if (!way) return undefined;

  const isVertical = key === 'ArrowUp' || key === 'ArrowDown';
  const { left, width } = from.getBoundingClientRect();
  const middle = left + width / 2 - group.getBoundingClientRect().left;
  // Up and down keep to the column, unless all stand in one row.
  const line = () => {
    const column = itemsIn(group).filter((item) => isAcross(item, middle, group));
    return isVertical && column.length > 1 ? column : itemsIn(group);
  };
  const all = line();
  const next = all[all.indexOf(from) + way];
  if (next) return next;
  goBeyond?.(way);
  return way > 0 ? line()[0] : line().at(-1);
}

/** Chips of different widths have their gaps in different places. */
const GAP = 10;

function isAcross(item: Element, x: number, group: Element): boolean {
  const start = group.getBoundingClientRect().left;
  const { left, right } = item.getBoundingClientRect();
  return left - start - GAP <= x && x <= right - start + GAP;
}
