import type { Bout } from '@/model/game/bout';
import type { EventId } from '@/model/game/events';
import type { Foe } from '@/model/game/foes';
import type { GameSave } from '@/model/game/gameSave';
import type { Resource } from '@/model/game/resources';
import type { Quality } from '@/model/game/reward';
import type { Millis } from '@/model/records';

/**
 * What every place to work at is given. It plays its little game and tells how that went; the card asks
 * the rules, keeps the save and says what came of it.
 */
type StationProps = {
  w: GameSave;
  /** An event is on, or nobody looks: what goes on by itself waits. */
  paused: boolean;
  /** Says something in the line below the scene. */
  onMsg: (text: string) => void;
  /** The hero swings what he holds. */
  onStrike: () => void;
};

/** `Woodcutting`, `Fishing` and `Mining`. A new one is made for each resource. */
export type GatherStationProps = StationProps & {
  res: Resource;
  /** That of the resource, from 0 to 4. */
  tier: number;
  /** The hint says why nothing came of it. */
  onDone: (quality: Quality, hint?: string) => void;
};

/** While a dish is on the fire or a bout is on, no event begins. Say so at its start and at its end. */
type Busy = { onBusy: (busy: boolean) => void };

export type CookingProps = StationProps &
  Busy & { onDone: (raw: string, quality: Quality) => void };

export type CraftingProps = StationProps & { onDone: (recipeId: string) => void };

/** A new one is made for each foe. */
export type CombatProps = StationProps &
  Busy & {
    foe: Foe;
    onEnd: (bout: Bout) => void;
  };

export type FarmProps = StationProps & {
  now: Millis;
  onPlant: (plot: number, seedId: string) => void;
  onHarvest: (plot: number) => void;
};

/** `EventLayer` lies over the scene. A new one is made for each event. */
export type EventLayerProps = {
  id: EventId;
  /** Of the scene, which is `SCENE_H` high. */
  width: number;
  /** Once: how many were caught, 1 for having looked on, 0 for being too slow. */
  onEnd: (score: number) => void;
};
