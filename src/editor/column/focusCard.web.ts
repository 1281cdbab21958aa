import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/**
 * Focuses the note's menu button, so that keyboards and screen readers go on from the note, not
 * from the top of the screen.
 */
export function focusCard(note: ComponentRef<typeof View>): void {
  const { activeElement } = document;
  // After a click the space bar must go on scrolling, and a field that has the focus keeps it.
  if (!activeElement?.matches(':focus-visible:not(input, [contenteditable])')) return;
  const card = note as unknown as HTMLElement;
  card.querySelector<HTMLElement>('[data-card-menu] button')?.focus({ preventScroll: true });
}
