import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Whoever goes by key or by ear goes on from the note, not from the top of the screen. */
export function focusCard(note: ComponentRef<typeof View>): void {
  // Some have begun to write already.
  if (document.activeElement?.matches('input, textarea, [contenteditable]')) return;
  const card = note as unknown as HTMLElement;
  card.querySelector<HTMLElement>('[data-card-menu] button')?.focus({ preventScroll: true });
}
