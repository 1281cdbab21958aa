import type { KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';

/** Lets the arrow keys move through the entries of the menu that is given this. */
export const arrowKeys = { onKeyDown: moveFocus } as unknown as ViewProps;

function moveFocus(event: KeyboardEvent<HTMLElement>): void {
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
  if (!step) return;
  event.preventDefault();
  const entries = [...event.currentTarget.querySelectorAll<HTMLElement>('[role="menuitem"]')];
  const now = entries.indexOf(document.activeElement as HTMLElement);
  entries.at((now + step) % entries.length)?.focus();
}
