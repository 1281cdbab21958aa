import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Whoever goes by key or by ear goes on from the note, not from the top of the screen. */
export function focusCard(note: ComponentRef<typeof View>): void {
  const { activeElement } = document;
  // To who clicked, the space bar scrolls. Some have begun to write already.
  if (!activeElement?.matches(':focus-visible:not(input, [contenteditable])')) return;
  const card = note as unknown as HTMLElement;
  card.querySelector<HTMLElement>('[data-card-menu] button')?.focus({ preventScroll: true });
}
