import { create } from 'zustand';
import type { Bout } from '@/model/game/bout';
import { cook } from '@/model/game/cook';
import { craft } from '@/model/game/craft';
import { COOKABLE } from '@/model/game/dishes';
import { endEvent } from '@/model/game/endEvent';
import type { EventId } from '@/model/game/events';
import { harvest, plant } from '@/model/game/farm';
import { fight } from '@/model/game/fight';
import type { Foe } from '@/model/game/foes';
import { gather } from '@/model/game/gather';
import { gearById } from '@/model/game/gear';
import { itemInfo } from '@/model/game/items';
import { levelOf } from '@/model/game/levels';
import { type MapPlace, skillAt } from '@/model/game/places';
import { isGatherSkill, type Resource } from '@/model/game/resources';
import type { ActionResult, Quality } from '@/model/game/reward';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { currentSave, save } from '../kit/saved';
import { tellOfGem, tellOfLevel, tellOfPet } from '../kit/tell';
import { aPiece, manyOf } from '../kit/words';

type Keyed<Value> = { readonly value: Value; readonly key: number };

type Work = {
  /** The result of the user's last action. */
  readonly message: string | null;
  /** The experience just gained: see `XpFloat`. */
  readonly float: Keyed<string> | null;
  readonly event: Keyed<EventId> | null;
  /** How often the hero has swung his tool. Each increase plays the animation. */
  readonly swings: number;
};

const EVENT_DELAY: Millis = 500;

/** The state and actions of an open place. Each action applies the rules, saves, and tells the result. */
export function createWork(place: MapPlace) {
  const useWork = create<Work>()(() => ({ message: null, float: null, event: null, swings: 0 }));
  const skill = skillAt(place);
  let lastKey = 0;
  let busy = false;
  let due: EventId | null = null;
  let cancel = () => {};

  const say = (message: string | null) => useWork.setState({ message });
  const swing = () => useWork.setState(({ swings }) => ({ swings: swings + 1 }));
  const keyed = <Value>(value: Value): Keyed<Value> => ({ value, key: ++lastKey });

  const beginDueEvent = () => {
    cancel();
    cancel = after(EVENT_DELAY, () => {
      if (!due || busy || useWork.getState().event) return;
      useWork.setState({ event: keyed(due) });
      due = null;
    });
  };

  const take = (result: ActionResult, message: string | null) => {
    const { game, xp, levelUp, trinket, gem, pet, event } = result;
    const had = currentSave().owned;
    save(game);
    if (xp > 0) useWork.setState({ float: keyed(`+${xp} XP`) });
    const hat = trinket && !had.includes(trinket) ? gearById(trinket) : undefined;
    if (hat) say(`A ${hat.name.toLowerCase()}?! Found lying about. It’s yours`);
    else if (message) say(message);
    if (levelUp && skill) tellOfLevel({ skill, level: levelUp });
    if (gem) tellOfGem(gem);
    if (pet) tellOfPet(pet);
    if (event) {
      due = event;
      beginDueEvent();
    }
  };

  return {
    use: useWork,
    say,
    swing,
    stop: () => cancel(),

    /** Starts an event at once, for testers. */
    begin: (event: EventId) => useWork.setState({ event: keyed(event) }),

    /** While the user cooks or fights, no event starts. One that is due starts afterwards. */
    setBusy(isBusy: boolean) {
      busy = isBusy;
      if (!busy && due) beginDueEvent();
    },

    gather({ id, name, emoji, level }: Resource, quality: Quality, hint = 'Nothing that time') {
      if (!isGatherSkill(skill)) return;
      const before = currentSave();
      const result = gather(before, skill, id, quality, place.id, Math.random);
      const many = quality === 'perfect' ? 'Perfect! 2 ' : '';
      const missed = levelOf(before.xp[skill]) < level ? `${name} need level ${level}` : hint;
      swing();
      void impactAsync(quality === 'perfect' ? 'heavy' : 'medium');
      take(result, result.item ? `${many}${name.toLowerCase()} ${emoji}` : missed);
    },

    cook(raw: string, quality: Quality) {
      const before = currentSave();
      const result = cook(before, raw, quality, place.id, Math.random);
      if (result.game === before) return;
      const dish = COOKABLE.find((one) => one.raw === raw);
      const praise = quality === 'perfect' ? 'Chef’s kiss! ' : '';
      void impactAsync(quality === 'miss' ? 'light' : 'heavy');
      take(
        result,
        quality === 'miss'
          ? 'Burnt to a crisp. One charcoal for the shelf of shame 🔥'
          : `${praise}${dish?.name} ${dish?.emoji}`,
      );
    },

    craft(recipeId: string) {
      const before = currentSave();
      const result = craft(before, recipeId, place.id, Math.random);
      const gear = gearById(recipeId);
      if (result.game === before || !gear) return;
      const isPutOn =
        own(result.game.worn, gear.slot) === gear.id && own(before.worn, gear.slot) !== gear.id;
      swing();
      void notificationAsync('success');
      take(
        result,
        result.item
          ? `Made ${aPiece(gear.name)} ${gear.emoji}${isPutOn ? ' and put it on' : ''}`
          : `Hammered the ${gear.name.toLowerCase()} again ${gear.emoji} It shines`,
      );
    },

    fight({ id, name }: Foe, bout: Bout) {
      const before = currentSave();
      const result = fight(before, id, bout, place.id, Math.random);
      if (result.game === before) return;
      if (result.xp === 0) {
        take(result, 'Sir Vuvazeruvud retreats to lick his wounds 🩹 Try again');
        return;
      }
      const drop = result.item ? itemInfo(result.item) : null;
      const loot = drop ? ` and ${drop.name.toLowerCase()} ${drop.emoji}` : '';
      void notificationAsync('success');
      take(result, `Beat the ${name.toLowerCase()}! +${result.coins} coins 🪙${loot}`);
    },

    plant(plot: number, seedId: string) {
      const before = currentSave();
      const planted = plant(before, plot, seedId, now());
      if (planted === before) return;
      save(planted);
      void impactAsync('light');
      say('Planted. Come back when it’s grown 🌱');
    },

    harvest(plot: number) {
      const result = harvest(currentSave(), plot, now(), Math.random);
      if (result.n === 0 || !result.item) return;
      const { emoji } = itemInfo(result.item);
      void notificationAsync('success');
      take(
        result,
        `Picked ${result.n} ${manyOf(result.item)} ${emoji} Cook them at the inn, or sell them`,
      );
    },

    finishEvent(score: number) {
      const { event } = useWork.getState();
      if (!event) return;
      const { game, message, gem, levelUp } = endEvent(
        currentSave(),
        event.value,
        score,
        Math.random,
        now(),
      );
      save(game);
      useWork.setState({ message, event: null });
      if (gem) tellOfGem(gem);
      if (levelUp) tellOfLevel(levelUp);
      if (due) beginDueEvent();
    },
  };
}

export type WorkAt = ReturnType<typeof createWork>;
