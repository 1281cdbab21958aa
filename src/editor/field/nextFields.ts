/**
 * Callbacks that turn the rows next to the caret into fields. A long list does that little by
 * little, but a key that leads to the next row must find a field there.
 */
export const nextFields = new Set<() => void>();

export function renderNextFields(): void {
  for (const render of nextFields) render();
}
