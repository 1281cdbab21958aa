import { describe, expect, it } from 'vitest';
import { mergeSynced } from '@/model/exchange/settingsMerge';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { type GameSave, NO_WIGGLETON, normalize } from './gameSave';
import { levelOf, totalLevel, xpFor } from './levels';

describe('the game save', () => {
  it('is valid, whatever was stored', () => {
    expect(normalize(null)).toEqual(NO_WIGGLETON);
    expect(normalize({ plots: [], xp: { fishing: 50 }, coins: null, later: 1 })).toEqual({
      ...NO_WIGGLETON,
      xp: { ...NO_WIGGLETON.xp, fishing: 50 },
      later: 1,
    });
    const quest = { item: 'oak', n: 3, coins: 20, skill: 'woodcutting', xp: 9, done: false };
    expect(
      normalize({
        xp: JSON.parse('{ "fishing": 1e999, "mining": 12.9 }'),
        bank: { oak: 3.5, minnow: -2, twig: 'x' },
        last: 'juggling',
        plots: [{ seed: 'carrot', at: 5 }, 'x', { seed: 7 }],
        quests: { day: '2026-01-01', list: [quest, { ...quest, n: null }] },
        merchant: { item: 'halo' },
      }),
    ).toEqual({
      ...NO_WIGGLETON,
      xp: { ...NO_WIGGLETON.xp, mining: 12 },
      bank: { oak: 3 },
      plots: [
        { seed: 'carrot', at: 5 },
        { seed: null, at: 0 },
        { seed: null, at: 0 },
      ],
      quests: { day: '2026-01-01', list: [quest], bonus: false },
    });
  });

  it('reaches each level at the right experience', () => {
    expect([0, 1, 2, 2.9, 3, 5, 10, 50, 99, 150].map(xpFor)).toEqual([
      0, 0, 12, 12, 51, 221, 1211, 42520, 182287, 182287,
    ]);
    expect([-1, Number.NaN, 11, 12, 60, 182286, 182287, 1e9].map(levelOf)).toEqual([
      1, 1, 1, 2, 3, 98, 99, 99,
    ]);
    expect(totalLevel(NO_WIGGLETON)).toBe(7);
  });

  it('is the one with more progress when two devices differ, never a mixture', () => {
    const game = (fishing: number, playMs = 0): GameSave => ({
      ...NO_WIGGLETON,
      xp: { ...NO_WIGGLETON.xp, fishing },
      playMs,
    });
    const winner = (ours: GameSave, theirs: GameSave) =>
      mergeSynced({ ...DEFAULT_SETTINGS, wiggleton: ours }, { wiggleton: theirs }).wiggleton;
    expect(winner(game(11, 9e9), game(12))).toEqual(game(12));
    expect(winner(game(12), game(11, 9e9))).toEqual(game(12));
    expect(winner(game(12), game(13))).toEqual(game(13));
    expect(winner(game(12, 90_000), game(12, 60_000))).toEqual(game(12, 90_000));
    // Also after a hundred hours, when a purchase took two seconds.
    const [before, after] = [game(12, 360_000_000), game(12, 360_002_000)];
    expect(winner(before, after)).toEqual(after);
    expect(winner(after, before)).toEqual(after);
  });
});
