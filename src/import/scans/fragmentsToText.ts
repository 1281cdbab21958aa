import type { TextFragment } from '@/platform/reader/types';
import { partsInOrder } from './columns';
import { joinLines, type Line } from './joinLines';
import { groupCells, groupPages, groupRows, type Row } from './rows';
import { tableCells, tableEnd } from './tableCells';

/** The least space between two rows that counts as a blank line, in row heights. */
const GAP = 1.2;
/** The least height of a heading in relation to normal text, and its greatest length. */
const HEADING = 1.15;
const LONGEST_HEADING = 80;

export type LayoutOptions = {
  /** Whether a line in larger type is a heading. In photos the size of lines varies anyway. */
  readonly sizesTell?: boolean;
};

/** The lines of all pages. Rows with several cells become rows of a table. */
export function fragmentsToText(
  fragments: readonly TextFragment[],
  { sizesTell = false }: LayoutOptions = {},
): string {
  const inOrder = [...groupPages(fragments)].sort(([a], [b]) => a - b);
  const heading = sizesTell ? HEADING * usualHeight(fragments) : Number.POSITIVE_INFINITY;
  return inOrder
    .flatMap(([, page]) => partsInOrder(page))
    .flatMap((part) => [...joinLines(layoutLines(groupRows(part), heading)), ''])
    .join('\n');
}

/** The median height of the text, counted by letters. */
function usualHeight(fragments: readonly TextFragment[]): number {
  const letters = fragments.reduce((sum, { text }) => sum + text.length, 0);
  let smaller = 0;
  for (const { h, text } of fragments.toSorted((a, b) => a.h - b.h)) {
    smaller += text.length;
    if (2 * smaller >= letters) return h;
  }
  return 0;
}

function layoutLines(rows: readonly Row[], heading: number): Line[] {
  const cells = rows.map(groupCells);
  const hasGap = (at: number) => {
    const above = rows[at - 1];
    const row = rows[at];
    return !!above && !!row && row.y - (above.y + above.h) > GAP * Math.max(row.h, above.h);
  };
  const lines: Line[] = [];
  for (let start = 0; start < rows.length; ) {
    const end = tableEnd(cells, start);
    for (const { texts, at } of tableCells(rows.slice(start, end), cells.slice(start, end))) {
      const line = texts.map((text) => text.replaceAll('|', '/')).join(' | ');
      lines.push({ text: `| ${line} |`, hasGap: hasGap(start + at) });
    }
    if (end === start) {
      const [first, ...others] = cells[start] ?? [];
      const text = [first, ...others].map((cell) => cell?.text).join('  ');
      const isAlone = first && others.length === 0;
      lines.push({
        text,
        hasGap: hasGap(start),
        ...(isAlone && { words: { to: first.to, w: first.to - first.from, h: first.h } }),
        isHeading: isAlone && first.h >= heading && text.length <= LONGEST_HEADING,
      });
    }
    start = Math.max(end, start + 1);
  }
  return lines;
}
