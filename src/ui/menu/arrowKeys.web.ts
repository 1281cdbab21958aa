import type { FocusEvent, KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';
import { itemsIn, moveFocus } from '../roving/moveFocus';

/** Props for a menu: the arrow keys, Home and End move through its entries. */
export const arrowKeys = {
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => moveFocus(event),
  onFocus: enterMenu,
} as unknown as ViewProps;

/** Focuses the first entry. In a long menu the scrolling part would take the focus instead. */
function enterMenu({ target, currentTarget: menu }: FocusEvent<HTMLElement>): void {
  if (!target.matches('[role="menuitem"]')) itemsIn(menu)[0]?.focus();
}
