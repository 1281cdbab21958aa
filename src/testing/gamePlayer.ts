import { type Draw, drawFrom } from '@/model/draws';
import { held } from '@/model/game/belongings';
import { boutOver, boutStep, fightSpec, startBout } from '@/model/game/bout';
import { cook } from '@/model/game/cook';
import { canCraft, craft, forgeOffer, itemsMissing } from '@/model/game/craft';
import { COOKABLE } from '@/model/game/dishes';
import { endEvent } from '@/model/game/endEvent';
import { type EventId, eventById } from '@/model/game/events';
import { harvest, plant, plotsOf, settleClock } from '@/model/game/farm';
import { fight } from '@/model/game/fight';
import { type GameSave, type GameSkill, NO_WIGGLETON } from '@/model/game/gameSave';
import { gather } from '@/model/game/gather';
import { toolTier } from '@/model/game/gear';
import { levelOf, MAX_LEVEL } from '@/model/game/levels';
import {
  areaOpen,
  foesAt,
  levelMissing,
  type MapPlace,
  PLACES,
  resourcesAt,
  skillAt,
} from '@/model/game/places';
import { boardToday, handIn } from '@/model/game/quests';
import { isGatherSkill } from '@/model/game/resources';
import type { ActionResult, Quality } from '@/model/game/reward';
import { packetOf, SEEDS } from '@/model/game/seeds';
import { buy, merchantDeal, type ShopItem, sell, shopStock } from '@/model/game/shop';
import { SKILLS } from '@/model/game/skills';
import type { DayKey, Millis } from '@/model/records';

const WORK = SKILLS.map(({ id }) => id).filter((id) => id !== 'farming');
/** The number of each item that is kept when the rest is sold. */
const KEPT = 40;

/**
 * Simulates an average player of the idle game, who first tries what is new and then what gives most
 * experience. They only use what the shop, the map and the stations offer.
 */
export function gamePlayer(rand: Draw) {
  let game: GameSave = NO_WIGGLETON;
  let places: readonly MapPlace[] = [];
  let shelf: readonly ShopItem[] = [];

  const level = (skill: GameSkill) => levelOf(game.xp[skill]);
  const isNews = (item: string) => !game.found.includes(`item:${item}`);

  function quality(): Quality {
    const roll = rand();
    if (roll < 0.1) return 'miss';
    return roll < 0.6 ? 'perfect' : 'good';
  }

  /** The resources that can be gathered at the current levels, with their places. */
  const inReach = () =>
    places.flatMap((place) => {
      const skill = skillAt(place);
      if (!isGatherSkill(skill)) return [];
      const able = resourcesAt(place).filter((resource) => resource.level <= level(skill));
      return able.map(({ id }) => ({ id, skill, place }));
    });

  /** Does one action towards an item; null if none is possible yet. */
  function get(item: string): ActionResult | null {
    const dish = COOKABLE.find(({ cooked }) => cooked === item);
    if (dish) return cookFrom(dish.raw);
    const found = inReach().find(({ id }) => id === item);
    return found ? gather(game, found.skill, item, quality(), found.place.id, rand) : null;
  }

  function cookFrom(raw: string): ActionResult | null {
    const onShelf = shelf.find(({ id }) => id === raw);
    if (onShelf && held(game, raw) === 0) game = buy(game, onShelf);
    return held(game, raw) > 0 ? cook(game, raw, quality(), 'inn', rand) : get(raw);
  }

  /** The result of the first possible action: new ones first, then those that give most experience. */
  function tryAll<T extends { readonly xp: number }>(
    all: readonly T[],
    isNew: (one: T) => boolean,
    act: (one: T) => ActionResult | null,
  ): ActionResult | null {
    const byXp = all.toSorted((one, other) => other.xp - one.xp);
    for (const one of [...byXp.filter(isNew), ...byXp]) {
      const result = act(one);
      if (result) return result;
    }
    return null;
  }

  function train(skill: GameSkill): ActionResult | null {
    if (skill === 'combat') return bout();
    if (skill === 'cooking') {
      return tryAll(
        COOKABLE.filter((dish) => dish.level <= level(skill)),
        ({ cooked }) => isNews(cooked),
        ({ raw }) => cookFrom(raw),
      );
    }
    if (skill === 'crafting') {
      return tryAll(
        forgeOffer(game).filter((recipe) => recipe.level <= level(skill)),
        ({ id }) => !game.owned.includes(id),
        (recipe) =>
          canCraft(game, recipe)
            ? craft(game, recipe.id, 'forge', rand)
            : get(itemsMissing(game, recipe)[0]?.item ?? ''),
      );
    }
    return get(inReach().findLast((found) => found.skill === skill)?.id ?? '');
  }

  function bout(): ActionResult | null {
    const arena = places.findLast((place) => place.kind === 'combat' && !levelMissing(game, place));
    const foe = arena && foesAt(arena).findLast((one) => one.level <= level('combat'));
    if (!foe) return null;
    const spec = fightSpec(level('combat'), foe, toolTier(game, 'combat'));
    let fought = startBout(spec);
    while (!boutOver(fought)) {
      const struck = quality();
      fought = boutStep(fought, struck === 'good' ? 'hit' : struck, spec).bout;
    }
    return fight(game, foe.id, fought, arena.id, rand);
  }

  /** The one furthest behind, or any when all are at their end. */
  function nextSkill(): GameSkill {
    const [next] = WORK.filter((skill) => level(skill) < MAX_LEVEL).toSorted(
      (one, other) => game.xp[one] - game.xp[other],
    );
    return next ?? drawFrom(WORK, rand());
  }

  function take(result: ActionResult, now: Millis) {
    game = result.game;
    if (result.event) meet(result.event, now);
  }

  function meet(event: EventId, now: Millis) {
    const score = rand() < 0.3 ? 0 : (eventById(event).count ?? 1);
    game = endEvent(game, event, score, rand, now).game;
    const deal = merchantDeal(game, now);
    if (deal) game = buy(game, deal);
  }

  function farm(now: Millis) {
    const able = SEEDS.filter((seed) => seed.level <= level('farming'));
    const seed = able.find(({ id }) => isNews(id)) ?? able.at(-1);
    const packet = shelf.find(({ id }) => seed && id === packetOf(seed.id));
    plotsOf(game).forEach((_, plot) => {
      take(harvest(game, plot, now, rand), now);
      if (!seed || !packet || plotsOf(game)[plot]?.seed) return;
      game = plant(buy(game, packet), plot, seed.id, now);
    });
  }

  return {
    /** The save as it is now. */
    save: () => game,
    /** Plays one session: the shop, the farm, a number of actions, and then the quests. */
    play(today: DayKey, now: Millis, actions: number): void {
      game = boardToday(settleClock(game, now), today);
      places = PLACES.filter(({ area }) => areaOpen(game, area));
      shelf = shopStock(today, game);
      for (const id of Object.keys(game.bank)) game = sell(game, id, held(game, id) - KEPT);
      farm(now);
      for (const item of shelf) if (item.kind === 'gear') game = buy(game, item);
      for (let done = 0; done < actions; done += 1) {
        const result = train(nextSkill());
        if (!result) throw new Error('There is nothing left to do');
        take(result, now);
      }
      game.quests.list.forEach((_, index) => {
        game = handIn(game, index, rand).game;
      });
    },
  };
}
