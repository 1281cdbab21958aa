import { own } from '@/model/own';
import type { GameSave } from './gameSave';

type Bank = GameSave['bank'];

/** A count after a change. It stays one that the save can be read with: whole, from 0, and exact. */
export const changeCount = (count: number, by: number): number =>
  Math.min(Math.max(count + by, 0), Number.MAX_SAFE_INTEGER - 1);

export const held = (save: GameSave, itemId: string): number => own(save.bank, itemId) ?? 0;

/** The bag with `n` more of an item; a negative `n` takes some out. */
export const add = (bank: Bank, itemId: string, n = 1): Bank => ({
  ...bank,
  [itemId]: changeCount(own(bank, itemId) ?? 0, n),
});

export const earnCoins = (save: GameSave, n: number): GameSave => ({
  ...save,
  coins: changeCount(save.coins, n),
});

/** The keys of the collection log. "quest:done" stands in none of its sections. */
export type FoundKey = `${'item' | 'gear' | 'foe' | 'pet'}:${string}` | 'quest:done';

export const logFound = (save: GameSave, key: FoundKey): GameSave =>
  save.found.includes(key) ? save : { ...save, found: [...save.found, key] };

/** Adds a piece of gear, unless it is owned already. */
export const gainGear = (save: GameSave, gearId: string): GameSave =>
  save.owned.includes(gearId)
    ? save
    : logFound({ ...save, owned: [...save.owned, gearId] }, `gear:${gearId}`);
