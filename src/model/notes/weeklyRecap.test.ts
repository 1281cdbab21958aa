import { expect, it } from 'vitest';
import type { Block } from '@/model/records';
import { inTimeZones } from '@/testing/inTimeZones';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { recapLine, weeklyRecap } from './weeklyRecap';

// The clocks of Berlin change on this Sunday.
const SUNDAY = '2026-03-29';
const [MONDAY, TUESDAY, THURSDAY] = ['2026-03-23', '2026-03-24', '2026-03-26'];

let made = 0;
const written = (dayKey: string, items: string[] = ['Call'], fields: Partial<Block> = {}) => {
  const id = `n${made++}`;
  return aNote(id, { dayKey, segments: [aChecklist(id, items)], ...fields });
};
const lineOf = (notes: readonly Block[], today = SUNDAY, closed: string | null = null) => {
  const recap = weeklyRecap(noteData(notes), today, closed);
  return recap && recapLine(recap);
};

const onTuesday = [written(TUESDAY), written(TUESDAY), written(TUESDAY)];

inTimeZones(() => {
  it('covers Monday to Sunday, until the user closes it for that week', () => {
    expect(lineOf(onTuesday)).toBe('3 notes · busiest on Tuesday');
    expect(lineOf(onTuesday, '2026-03-28')).toBeNull();
    expect(lineOf(onTuesday, '2026-04-05')).toBeNull();
    expect(lineOf(onTuesday, SUNDAY, MONDAY)).toBeNull();
    expect(lineOf(onTuesday, SUNDAY, '2026-03-16')).not.toBeNull();
    const edges = [written('2026-03-22'), written(MONDAY), written(SUNDAY), written('2026-03-30')];
    expect(lineOf(edges)).toBeNull();
    expect(lineOf([...edges, written(THURSDAY)])).toBe('3 notes');
  });
});

it('counts only notes with content, and no stubs', () => {
  const others = [
    written(MONDAY, [' ']),
    aNote('begun', { dayKey: MONDAY, title: 'My Note' }),
    written(MONDAY, ['Call'], { movedTo: 'page' }),
  ];
  expect(lineOf([written(MONDAY), written(TUESDAY), ...others])).toBeNull();
  expect(lineOf([...onTuesday, ...others])).toBe('3 notes · busiest on Tuesday');
});

it('names the busiest day only when there is one', () => {
  const even = [written(MONDAY), written(MONDAY), written(THURSDAY), written(THURSDAY)];
  expect(lineOf(even)).toBe('4 notes');
  expect(lineOf([...even, written(THURSDAY)])).toBe('5 notes · busiest on Thursday');
});

it('counts the finished lists, or else the ticked items', () => {
  const ticked = written(MONDAY, ['✓ Milk', 'Bread']);
  const two = [written(TUESDAY), written(THURSDAY)];
  expect(lineOf([ticked, ...two])).toBe('3 notes · 1 thing ticked');
  const finished = written(SUNDAY, ['✓ Post', ' ']);
  expect(lineOf([ticked, finished, ...two])).toBe('4 notes · 1 list finished');
});
