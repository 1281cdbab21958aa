import { readsFromRight } from '@/model/text/readsFromRight';

/** A line of text as it was laid out. */
export type TextLine = {
  readonly text: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
};

/** The offset of the character that a tap fell on; below the text it is one of the last line. */
export function offsetAtPoint(lines: readonly TextLine[], x: number, y: number): number {
  const hit = lines.findIndex((line) => line.y + line.height > y);
  const index = hit === -1 ? lines.length - 1 : hit;
  const line = lines[index];
  if (!line) return 0;
  const start = lines.slice(0, index).reduce((length, { text }) => length + text.length, 0);
  const { length } = line.text.trimEnd();
  if (length === 0 || line.width <= 0) return start;
  const fromLeft = (x - line.x) / line.width;
  const within = Math.round((readsFromRight(line.text) ? 1 - fromLeft : fromLeft) * length);
  return start + Math.min(Math.max(within, 0), length);
}
