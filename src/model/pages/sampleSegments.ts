import { newId } from '@/model/newId';
import type { Segment } from '@/model/records';

// Segments with content, in as few words as they can be written down. Each call gives them new ids.

/** checklist('✓ Milk', 'Bread'): milk is ticked. */
export const checklist = (...items: string[]): Segment => ({
  id: newId(),
  type: 'checklist',
  items: items.map((item) => ({
    id: newId(),
    text: item.replace('✓ ', ''),
    done: item.startsWith('✓ '),
  })),
});

export const timeline = (...rows: [label: string, text: string][]): Segment => ({
  id: newId(),
  type: 'timeline',
  items: rows.map(([label, text]) => ({ id: newId(), label, text })),
});

export const log = (...rows: [time: string, text: string][]): Segment => ({
  id: newId(),
  type: 'log',
  items: rows.map(([time, text]) => ({ id: newId(), time, text })),
});

export const tally = (...rows: [text: string, count: number][]): Segment => ({
  id: newId(),
  type: 'tally',
  items: rows.map(([text, count]) => ({ id: newId(), text, count })),
});

export const sum = (...rows: [text: string, amount: string][]): Segment => ({
  id: newId(),
  type: 'sum',
  items: rows.map(([text, amount]) => ({ id: newId(), text, amount })),
});

export const callout = (text: string): Segment => ({ id: newId(), type: 'callout', text });
