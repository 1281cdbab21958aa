import { makeBlock } from '@/model/notes/makeBlock';
import type { Block, NoteData } from '@/model/records';
import { addDays } from '@/model/time/dayKey';

/** Notes as people have them: ten a day, each with a title and a few lines. */
export function manyNotes(count: number): NoteData {
  const blocks: Record<string, Block> = {};
  const days: Record<string, string[]> = {};
  for (let index = 0; index < count; index += 1) {
    const dayKey = addDays('2024-01-01', Math.floor(index / 10));
    const items = ['Bread', 'Milk and a few other things', 'Call Ada back about Tuesday'].map(
      (text, row) => ({ id: `r${index}-${row}`, text, done: row === 0 }),
    );
    const segments = [{ id: `s${index}`, type: 'checklist', items }] as const;
    const block = { ...makeBlock('checklist', dayKey), title: `Note ${index}`, segments };
    blocks[block.id] = block;
    days[dayKey] = [...(days[dayKey] ?? []), block.id];
  }
  return { blocks, days, pages: {} };
}
