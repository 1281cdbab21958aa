/**
 * What draws the fields next to the caret. A long list has them drawn by and by, but a key that leads from
 * one to the next finds it there.
 */
export const nextFields = new Set<() => void>();

export function drawNextFields(): void {
  for (const draw of nextFields) draw();
}
