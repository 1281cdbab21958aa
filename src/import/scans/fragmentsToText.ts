import type { TextFragment } from '@/platform/reader/types';
import { partsOf } from './columns';
import { cellsOf, type Row, rowsOf } from './rows';

/** More than so many rows' height between two rows is a gap. */
const GAP = 1.2;

/** The lines of all pages, with table lines where cells stand side by side in several rows. */
export function fragmentsToText(fragments: readonly TextFragment[]): string {
  const pages = new Map<number, TextFragment[]>();
  for (const fragment of fragments) {
    const page = pages.get(fragment.page);
    if (page) page.push(fragment);
    else pages.set(fragment.page, [fragment]);
  }
  const inOrder = [...pages].sort(([a], [b]) => a - b);
  return inOrder
    .flatMap(([, page]) => partsOf(page))
    .flatMap((part) => [...linesOf(rowsOf(part)), ''])
    .join('\n');
}

function linesOf(rows: readonly Row[]): string[] {
  const cells = rows.map((row) => cellsOf(row).map(({ text }) => text));
  const isBeside = (at: number) => (cells[at]?.length ?? 0) > 1;
  return rows.flatMap((row, at) => {
    const texts = cells[at] ?? [];
    const inTable = isBeside(at) && (isBeside(at - 1) || isBeside(at + 1));
    const line = inTable
      ? `| ${texts.map((text) => text.replaceAll('|', '/')).join(' | ')} |`
      : texts.join('  ');
    const above = rows[at - 1];
    const hasGap = above && row.y - (above.y + above.h) > GAP * Math.max(row.h, above.h);
    return hasGap ? ['', line] : [line];
  });
}
