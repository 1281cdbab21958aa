import type { Segment } from '@/model/records';

/**
 * The names under which fields are asked to take the keyboard: the kind of field, then the id of the
 * record it belongs to.
 */
export const focusKeys = {
  pageTitle: (pageId: string) => `page-title:${pageId}`,
  pageSubtitle: (pageId: string) => `page-subtitle:${pageId}`,
  title: (blockId: string) => `title:${blockId}`,
  /** The text of a text, heading, callout or quote segment. */
  seg: (segId: string) => `seg:${segId}`,
  /** The text of a row of any kind. */
  item: (rowId: string) => `item:${rowId}`,
  label: (rowId: string) => `label:${rowId}`,
  amount: (rowId: string) => `amount:${rowId}`,
  link: (segId: string) => `link:${segId}`,
  cell: (segId: string, row: number, column: number) => `cell:${segId}:${row}:${column}`,
  toggleTitle: (segId: string) => `ttl:${segId}`,
  columnTitle: (segId: string, side: 'left' | 'right') => `coltitle:${segId}:${side}`,
  columnItem: (segId: string, itemId: string) => `colitem:${segId}:${itemId}`,
  who: (segId: string) => `who:${segId}`,
  caption: (segId: string) => `cap:${segId}`,
  /** A drawing surface, which takes no keyboard. */
  sketch: (segId: string) => `sketch:${segId}`,
};

/** The first field of a segment, null when it has none. */
export function firstFocusKey(segment: Segment): string | null {
  switch (segment.type) {
    case 'text':
    case 'heading':
    case 'callout':
    case 'quote':
      return focusKeys.seg(segment.id);
    case 'link':
      return focusKeys.link(segment.id);
    case 'table':
      return focusKeys.cell(segment.id, 0, 0);
    case 'toggle':
      return focusKeys.toggleTitle(segment.id);
    case 'columns':
      return focusKeys.columnTitle(segment.id, 'left');
    case 'sketch':
      return focusKeys.sketch(segment.id);
    case 'divider':
    case 'location':
    case 'photo':
      return null;
    default: {
      const first = segment.items[0];
      if (!first) return null;
      // A row with a time but no text is next asked for its text: typed behind the time it would spoil it.
      const asksForTime = 'label' in first && (!first.label || first.text !== '');
      return asksForTime ? focusKeys.label(first.id) : focusKeys.item(first.id);
    }
  }
}

export function firstContentKey(segments: readonly Segment[]): string | null {
  for (const segment of segments) {
    const key = firstFocusKey(segment);
    if (key) return key;
  }
  return null;
}
