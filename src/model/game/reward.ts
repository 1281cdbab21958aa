import { type Draw, drawFrom } from '@/model/draws';
import { drawGem, type FoundGem } from '@/model/play/gems';
import { changeCount, gainGear } from './belongings';
import { type EventId, eventDue } from './events';
import { gainXp } from './gainXp';
import type { GameSave, GameSkill } from './gameSave';
import { type PetId, rollPet } from './pets';
import type { PlaceId } from './places';

/** How well the hero did at a station. */
export type Quality = 'perfect' | 'good' | 'miss';

/** What an action brought. One that was refused brought nothing, and `game` is the save it was given. */
export type ActionResult = {
  readonly game: GameSave;
  readonly xp: number;
  /** The item gained, or the piece of gear. */
  readonly item: string | null;
  readonly gem: FoundGem | null;
  /** A hat found lying about. It may be one that the hero has. */
  readonly trinket: string | null;
  /** The level that this reached in the skill. */
  readonly levelUp: number | null;
  readonly pet: PetId | null;
  /** The event that is due. Hold it back while a dish is on the fire or a bout is on. */
  readonly event: EventId | null;
};

export const refused = (game: GameSave): ActionResult => ({
  game,
  xp: 0,
  item: null,
  gem: null,
  trinket: null,
  levelUp: null,
  pet: null,
  event: null,
});

export const countAction = (save: GameSave, skill: GameSkill): GameSave => ({
  ...save,
  actions: changeCount(save.actions, 1),
  last: skill,
});

/** The result of an action that failed. It can still bring an event. */
export const inVain = (game: GameSave, place: PlaceId, rand: Draw): ActionResult => ({
  ...refused(game),
  ...eventDue(game, place, rand),
});

const GEM_SCALE = 0.2;
const TRINKET_ODDS = 0.004;
const TRINKETS = ['cone_hat', 'propeller_cap'] as const;

type Earned = {
  readonly skill: GameSkill;
  readonly xp: number;
  readonly item: string | null;
  /** How likely a gem is, as a factor of the odds in a geode. */
  readonly gemScale?: number;
  readonly mayFindTrinket?: boolean;
};

/** What every action that succeeds brings, with all that chance adds. */
export function reward(
  save: GameSave,
  { skill, xp, item, gemScale = GEM_SCALE, mayFindTrinket = false }: Earned,
  place: PlaceId,
  rand: Draw,
): ActionResult {
  const { game: trained, levelUp } = gainXp(save, skill, xp);
  const gem = drawGem(rand(), gemScale);
  const findsTrinket = mayFindTrinket && !gem && rand() < TRINKET_ODDS;
  const trinket = findsTrinket ? drawFrom(TRINKETS, rand()) : null;
  const { game, pet } = rollPet(trinket ? gainGear(trained, trinket) : trained, skill, rand);
  return { xp, item, gem, trinket, levelUp, pet, ...eventDue(game, place, rand) };
}
