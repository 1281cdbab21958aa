import { describe, expect, it } from 'vitest';
import { frozen } from '@/testing/notes';
import { checkWider } from './checkWider';
import { levelFor } from './crazyLevel';
import { type CrazyProgress, NO_PROGRESS } from './crazyProgress';
import { onListDone } from './onListDone';
import { onTick } from './onTick';

const MINUTE = 60_000;
const at = (hour: number, minute = 0) => new Date(2027, 0, 31, hour, minute);
const progress = (fields: Partial<CrazyProgress> = {}): CrazyProgress =>
  frozen({ ...NO_PROGRESS, ...fields });

it.each([
  [0, 1, 'LIST ROOKIE', 0, 100],
  [99, 1, 'LIST ROOKIE', 99, 100],
  [100, 2, 'TICK APPRENTICE', 0, 125],
  [4251, 12, 'TICK TITAN', 0, 1163],
  [13_800, 17, 'ASCENDED BEING', 0, 3551],
])('makes %i XP level %i, %s', (xp, level, title, into, need) => {
  expect(levelFor(xp)).toEqual({ level, title, into, need });
});

describe('a tick', () => {
  it.each([
    ['plain', 0.5, 0.5, 10, ['first']],
    ['shiny, and then never critical', 0.009, 0, 110, ['first', 'shiny']],
    ['critical', 0.01, 0.049, 35, ['first', 'crit']],
  ])('may be %s', (_, shinyRoll, critRoll, xp, fresh) => {
    const outcome = onTick(progress(), at(12), shinyRoll, critRoll);
    expect(outcome).toMatchObject({
      fresh,
      progress: { xp, ticks: 1 },
      levelUp: xp > 100 ? 2 : null,
    });
    expect(Object.values(outcome.progress.earned)).toEqual(fresh.map(() => at(12).getTime()));
  });

  it.each([
    [3, 59, ['night']],
    [4, 0, ['early']],
    [6, 0, []],
  ])('at %i:%i earns %j', (hour, minute, fresh) => {
    const began = progress({ earned: { first: 1 } });
    expect(onTick(began, at(hour, minute), 1, 1).fresh).toEqual(fresh);
  });

  it('counts to a hundred, and up to level 10', () => {
    const almost = progress({ ticks: 99, xp: 2567, earned: { first: 1 } });
    expect(onTick(almost, at(12), 1, 1)).toMatchObject({
      fresh: ['hundred', 'level10'],
      levelUp: 10,
    });
  });
});

describe('a finished list', () => {
  const finish = (began: CrazyProgress, now: Date) => onListDone(began, now, '2027-01-31', 0);

  it('counts more often the faster it follows the one before', () => {
    let { progress: p, combo } = finish(progress(), at(9));
    for (let minute = 5; minute <= 25; minute += 5)
      ({ progress: p, combo } = finish(p, at(9, minute)));
    expect([combo, p.xp]).toEqual([6, 50 + 100 + 150 + 200 + 250 + 250]);
    expect(Object.keys(p.earned)).toEqual(['triple', 'combo', 'lunch']);
    expect(finish(p, new Date(at(9, 30).getTime() + 1)).combo).toBe(1);
  });

  it('starts a new combo if the clock was set back', () => {
    const { progress: p } = finish(progress(), at(9));
    const outcome = onListDone(p, at(8), '2027-01-31', at(9).getTime());
    expect(outcome).toMatchObject({ combo: 1, fresh: [] });
  });

  it('starts the counts of each day at zero', () => {
    const today = { day: '2027-01-30', lists: 9, beforeNoon: 9 };
    const outcome = onListDone(
      progress({ today }),
      at(13),
      '2027-01-31',
      at(13).getTime() - MINUTE,
    );
    expect(outcome.progress.today).toEqual({ day: '2027-01-31', lists: 1, beforeNoon: 0 });
    expect(outcome.fresh).toEqual(['speed']);
  });
});

it('awards achievements for pages, streaks, gems and geodes once', () => {
  const facts = { pages: 12, streak: 8, gems: ['opal'], geodes: 49 };
  const first = checkWider(progress(), 5, facts);
  expect(first.fresh).toEqual(['collector', 'week', 'gem', 'legend']);
  const again = checkWider(first.progress, 6, facts);
  expect(again.fresh).toEqual([]);
  expect(again.progress).toBe(first.progress);
});
