import type { Draw } from '@/model/draws';
import { drawGem, type FoundGem } from '@/model/play/gems';
import type { Millis } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { add, earnCoins, gainGear, held } from './belongings';
import { type EventId, eventById } from './events';
import { gainXp } from './gainXp';
import type { GameSave } from './gameSave';
import { MERCHANT_HATS } from './gear';
import { RESOURCES } from './resources';
import type { SkillLevel } from './skills';

/** What an event changes. */
type Ending = {
  readonly message: string;
  readonly xp?: readonly [skill: SkillLevel['skill'], amount: number];
  /** An item, and how many more of it there are. */
  readonly items?: readonly [itemId: string, n: number];
  readonly coins?: number;
  readonly gear?: string;
  readonly gemScale?: number;
  readonly merchant?: GameSave['merchant'];
};

/** `caught` is 0 when the hero was too slow. */
type End = (caught: number, save: GameSave, rand: Draw, now: Millis) => Ending;

const catchable = (id: EventId) => eventById(id).count;

/** The best logs in the bag. */
const bestLog = (save: GameSave) => RESOURCES.woodcutting.findLast(({ id }) => held(save, id) > 0);

const MERCHANT_STAYS: Millis = 600_000;

const ENDINGS: Readonly<Record<EventId, End>> = {
  squirrel: (caught, save) => {
    const log = bestLog(save);
    if (caught) {
      return {
        message: 'Caught it! It dropped your logs, and a couple extra 🐿️',
        xp: ['woodcutting', 40],
        items: [log?.id ?? 'twig', 2],
      };
    }
    if (!log) return { message: 'The squirrel found nothing worth taking 🐿️' };
    const name = log.name.toLowerCase();
    return { message: `Too slow. The squirrel kept two ${name} 🐿️`, items: [log.id, -2] };
  },
  goldfish: (caught) =>
    caught
      ? {
          message: 'Got it! A golden fish is worth a lot of XP 🐟✨',
          xp: ['fishing', 120],
          gemScale: 3,
        }
      : { message: 'Splash. It got away' },
  mole: (caught) =>
    caught
      ? {
          message: 'The badger hands over a starstone and scurries off 🦡',
          xp: ['mining', 60],
          items: ['starstone', 1],
          gemScale: 2,
        }
      : { message: 'The badger ducked back down' },
  meteor: (caught) =>
    caught
      ? {
          message: `Caught ${howMany(caught, 'falling star')} 💫`,
          xp: ['mining', 25 * caught],
          items: ['starstone', caught],
          gemScale: caught === catchable('meteor') ? 3 : 0,
        }
      : { message: 'They all fizzled out' },
  cart: (caught) =>
    caught
      ? { message: 'Three sausages, on the house 🌭 Cook them up', items: ['sausage', 3] }
      : { message: 'The cart rolled on. Next time' },
  frog: (caught, save, rand) => {
    if (!caught) return { message: 'The frog hops off, unkissed' };
    return !save.owned.includes('frog_crown') && rand() < 0.5
      ? { message: 'Mwah! It was a royal frog. You got the Frog crown 🐸👑', gear: 'frog_crown' }
      : { message: 'Mwah! It was… just a frog 🐸' };
  },
  rain: (_, save, rand) =>
    !save.owned.includes('umbrella_hat') && rand() < 0.3
      ? { message: 'It passed. Someone left an Umbrella hat behind ☂️', gear: 'umbrella_hat' }
      : { message: 'The rain passed. Everything smells nice' },
  disco: (_, save) =>
    save.owned.includes('party_hat')
      ? { message: 'What a boogie 🕺' }
      : { message: 'What a boogie. You got a Party hat 🥳', gear: 'party_hat' },
  nap: () => ({ message: 'He’s up! Back to work, Sir' }),
  ghost: (caught) =>
    caught
      ? {
          message: 'The ghost was just lonely. It left you 40 coins 👻',
          xp: ['woodcutting', 50],
          coins: 40,
        }
      : { message: 'Whoosh. Gone through a tree' },
  yeti: (caught) => {
    if (!caught) return { message: 'Splat. Right in the face ❄️' };
    const message =
      caught === catchable('yeti')
        ? 'You won the snowball fight! The yeti pays up 🏔️'
        : `Caught ${caught}. The yeti laughs and tosses you some coins`;
    return { message, xp: ['mining', 30 * caught], coins: 12 * caught };
  },
  crows: (caught) => {
    if (!caught) return { message: 'The crows had a lovely time' };
    const message =
      caught === catchable('crows')
        ? 'Shooed them all. The crops are safe 🌱'
        : `Shooed ${caught}. The rest ate a few worms and left`;
    return { message, xp: ['farming', 30 * caught] };
  },
  merchant: (caught, save, rand, now) => {
    const hats = MERCHANT_HATS.filter(({ id }) => !save.owned.includes(id));
    const hat = hats[Math.floor(hats.length * rand())];
    if (!caught) return { message: 'The merchant shrugs and moves on' };
    if (!hat) return { message: 'The merchant admires your hats. You have them all 🎩' };
    const { id, name, emoji, price } = hat;
    return {
      message: `The merchant has a ${name.toLowerCase()} ${emoji}. It’s in the shop for ten minutes`,
      merchant: { item: id, price, until: now + MERCHANT_STAYS },
    };
  },
};

export type EventOutcome = {
  readonly game: GameSave;
  readonly message: string;
  readonly gem: FoundGem | null;
  readonly levelUp: SkillLevel | null;
};

/**
 * What comes of an event. The score is how many things were caught, 1 for the one that ran by, for having
 * looked on and for waking the hero, and 0 for being too slow.
 */
export function endEvent(
  save: GameSave,
  id: EventId,
  score: number,
  rand: Draw,
  now: Millis,
): EventOutcome {
  const end = ENDINGS[id](score, save, rand, now);
  const { message, xp, items, coins = 0, gear, gemScale, merchant } = end;
  const paid = earnCoins(save, coins);
  const given = {
    ...paid,
    bank: items ? add(save.bank, ...items) : save.bank,
    merchant: merchant ?? save.merchant,
  };
  const dressed = gear ? gainGear(given, gear) : given;
  const gained = xp && gainXp(dressed, ...xp);
  return {
    game: gained?.game ?? dressed,
    message,
    gem: gemScale ? drawGem(rand(), gemScale) : null,
    levelUp: xp && gained?.levelUp ? { skill: xp[0], level: gained.levelUp } : null,
  };
}
