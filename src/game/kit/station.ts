import type { Bout } from '@/model/game/bout';
import type { EventId } from '@/model/game/events';
import type { Foe } from '@/model/game/foes';
import type { GameSave } from '@/model/game/gameSave';
import type { Resource } from '@/model/game/resources';
import type { Quality } from '@/model/game/reward';
import type { Millis } from '@/model/records';

/**
 * The props of every station, which is the small game at a place. A station only reports how well the user played.
 * `createWork` then applies the rules, saves, and shows the result.
 */
type StationProps = {
  game: GameSave;
  /** True during an event, and while the user doesn't see the station. Timers and animations must stop. */
  paused: boolean;
  /** Shows a message below the scene. */
  onMsg: (text: string) => void;
  /** Lets the hero swing his tool. */
  onStrike: () => void;
};

/** The props of `Woodcutting`, `Fishing` and `Mining`, which remount for each resource. */
export type GatherStationProps = StationProps & {
  res: Resource;
  /** The tier of the resource, from 0 to 4. */
  tier: number;
  /** `hint` tells why the user got nothing. */
  onDone: (quality: Quality, hint?: string) => void;
};

/** Stations call this when a dish or a fight begins and ends. Meanwhile no random event starts. */
type Busy = { onBusy: (busy: boolean) => void };

export type CookingProps = StationProps &
  Busy & { onDone: (raw: string, quality: Quality) => void };

export type CraftingProps = StationProps & { onDone: (recipeId: string) => void };

/** The props of `Combat`, which remounts for each foe. */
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

/** The props of `EventLayer`, which covers the scene and remounts for each event. */
export type EventLayerProps = {
  id: EventId;
  /** The width of the scene. Its height is `SCENE_H`. */
  width: number;
  /** Called once with the number of things caught, 1 for an event to watch, or 0 if the user was too slow. */
  onEnd: (score: number) => void;
};
