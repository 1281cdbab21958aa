import { describe, expect, it } from 'vitest';
import { gameAt } from '@/testing/gameAt';
import { gainXp, maxed, progressOf, tickBonus } from './gainXp';
import { NO_WIGGLETON, normalize } from './gameSave';
import { xpFor } from './levels';

describe('experience', () => {
  it('raises the level, and gives a cape once at level 99', () => {
    expect(gainXp(NO_WIGGLETON, 'mining', 60).levelUp).toBe(3);
    const { game, levelUp } = gainXp(gameAt({ mining: 98 }), 'mining', 10_000);
    expect([levelUp, game.owned, game.found]).toEqual([
      99,
      ['cape99_mining'],
      ['gear:cape99_mining'],
    ]);
    expect(gainXp(game, 'mining', 10)).toMatchObject({
      levelUp: null,
      game: { owned: game.owned },
    });
    expect(progressOf(50)).toEqual({ level: 2, into: 38, span: 39 });
    expect(progressOf(xpFor(99))).toEqual({ level: 99, into: 0, span: 0 });
  });

  it('can raise the last skill to level 99 with a ticked item', () => {
    const others = { woodcutting: 99, fishing: 99, mining: 99, cooking: 99, crafting: 99 };
    const save = gameAt({ ...others, combat: 99 }, { last: 'farming', coins: 1 });
    const near = { ...save, xp: { ...save.xp, farming: xpFor(99) - 8 } };
    const { game, levelUp } = tickBonus(near);
    expect([maxed(near), maxed(game), levelUp, game.coins]).toEqual([false, true, 99, 4]);
  });

  it('never exceeds the largest number that a save can contain', () => {
    const full = { ...NO_WIGGLETON.xp, mining: Number.MAX_SAFE_INTEGER - 1 };
    const { game } = gainXp({ ...NO_WIGGLETON, xp: full }, 'mining', 500);
    expect(normalize(game).xp.mining).toBe(full.mining);
  });
});
