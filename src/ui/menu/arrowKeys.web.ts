import type { FocusEvent, KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';

/** Lets the arrow keys, Home and End move through the entries of the menu that is given this. */
export const arrowKeys = { onKeyDown: moveFocus, onFocus: enterMenu } as unknown as ViewProps;

const entriesOf = (menu: HTMLElement) => [
  ...menu.querySelectorAll<HTMLElement>('[role="menuitem"]'),
];

/** What scrolls in a long menu would take the focus in the place of its first entry. */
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
