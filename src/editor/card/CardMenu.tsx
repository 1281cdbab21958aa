import type { CardMenuProps } from './cardMenuProps';

/** Fingers need no button on every card: they swipe it. */
export const CardMenu = (_props: CardMenuProps) => null;
