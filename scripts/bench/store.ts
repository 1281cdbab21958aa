import { looseEnds } from '@/model/notes/looseEnds';
import { topOfTodayIds } from '@/model/notes/noteLists';
import { own } from '@/model/own';
import type { Segment } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import type { Row } from '../lib/compare.ts';
import { manyNotes } from './storage.ts';

const CHARACTERS = 200;

/**
 * Types into one note after another while Today is on screen: each of its notes follows its own
 * record, and the lists above and below them follow all notes. Answers with the time of one character.
 */
function typeAmong(count: number) {
  const data = manyNotes(count);
  const [today = '', ids = []] = Object.entries(data.days).at(-1) ?? [];
  const selectors = [
    ...ids.map((id) => (state: typeof data) => own(state.blocks, id)),
    topOfTodayIds,
    (state: typeof data) => looseEnds(state, today, []),
  ];
  return () => {
    useNotes.setState({ data });
    const stop = useNotes.subscribe((notes) => {
      for (const select of selectors) select(notes.data);
    });
    const { setSegment } = useNotes.getState();
    const write = (segment: Segment): Segment =>
      segment.type === 'checklist'
        ? { ...segment, items: segment.items.map((item) => ({ ...item, text: `${item.text}x` })) }
        : segment;
    const start = performance.now();
    for (let typed = 0; typed < CHARACTERS; typed += 1) {
      const id = ids[Math.floor((typed * ids.length) / CHARACTERS)] ?? '';
      const segId = own(data.blocks, id)?.segments[0]?.id ?? '';
      setSegment(id, segId, write);
    }
    const took = performance.now() - start;
    stop();
    return took / CHARACTERS;
  };
}

export function storeRows() {
  const rows: Row[] = [
    {
      name: 'Type a character among 10,000 notes, against 100',
      ours: typeAmong(10_000),
      peer: typeAmong(100),
    },
  ];
  return { rows, close: () => {} };
}
