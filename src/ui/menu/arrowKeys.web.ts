import type { FocusEvent, KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';

/** Props for a menu: the arrow keys, Home and End move through its entries. */
export const arrowKeys = { onKeyDown: moveFocus, onFocus: enterMenu } as unknown as ViewProps;

const entriesOf = (menu: HTMLElement) => [
  ...menu.querySelectorAll<HTMLElement>('[role="menuitem"]'),
];

/** Focuses the first entry. In a long menu the scrolling part would take the focus instead. */
function enterMenu({ target, currentTarget: menu }: FocusEvent<HTMLElement>): void {
  if (!target.matches('[role="menuitem"]')) entriesOf(menu)[0]?.focus();
}

function moveFocus(event: KeyboardEvent<HTMLElement>): void {
  const entries = entriesOf(event.currentTarget);
  const now = entries.indexOf(document.activeElement as HTMLElement);
  const next = { ArrowDown: (now + 1) % entries.length, ArrowUp: now - 1, Home: 0, End: -1 };
  const to = next[event.key as keyof typeof next];
  if (to === undefined) return;
  event.preventDefault();
  entries.at(to)?.focus();
}
