import { expect, it } from 'vitest';
import { drawsOf } from '@/model/draws';
import { addDays } from '@/model/time/dayKey';
import { gamePlayer } from '@/testing/gamePlayer';
import { logCount } from './collectionLog';
import { maxed } from './gainXp';
import { normalize } from './gameSave';

const HOUR = 3_600_000;
const FIRST_DAY = '2027-01-01';

/** Plays three times a day for a year. `news` has the number of finds in each week until all skills are at level 99. */
function playYear(actions: number) {
  const player = gamePlayer(drawsOf(`${actions} at a time`));
  const news: number[] = [];
  let maxedOn = 0;
  for (let day = 0; day < 365; day += 1) {
    const before = player.save().found.length;
    for (const hour of [8, 13, 20]) {
      // One day the clock is a year ahead.
      const shown = day === 20 ? day + 365 : day;
      const sitting = maxedOn ? 10 : actions;
      player.play(addDays(FIRST_DAY, shown), (24 * shown + hour) * HOUR, sitting);
    }
    const save = player.save();
    // A number that isn't an integer would change when the save is read.
    expect(normalize(JSON.parse(JSON.stringify(save)))).toEqual(save);
    const week = Math.floor(day / 7);
    if (!maxedOn) news[week] = (news[week] ?? 0) + save.found.length - before;
    if (!maxedOn && maxed(save)) maxedOn = day;
  }
  return { save: player.save(), maxedOn, news };
}

it.each([
  { player: 'greedy', actions: 60, from: 60, to: 75 },
  { player: 'patient', actions: 45, from: 80, to: 100 },
])('a $player player finds something new each week, and everything within a year', (row) => {
  const { save, maxedOn, news } = playYear(row.actions);
  expect(maxedOn).toBeGreaterThan(row.from);
  expect(maxedOn).toBeLessThan(row.to);
  expect(Math.min(...news)).toBeGreaterThan(0);
  expect(logCount(save)).toEqual({ found: 90, total: 90 });
});
