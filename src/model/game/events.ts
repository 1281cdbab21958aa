import type { Draw } from '@/model/draws';
import type { GameSave } from './gameSave';
import type { PlaceId } from './places';

type EventRow = {
  readonly id: string;
  /** Shown while it runs. */
  readonly title: string;
  /**
   * What there is to do: tap the one that runs by, catch several things, only look, or wake the hero, for
   * which there is no end of time.
   */
  readonly play: 'tap' | 'multi' | 'visual' | 'wake';
  /** Everywhere, unless it says where. */
  readonly places?: readonly PlaceId[];
  /** How likely it is beside the others. */
  readonly weight: number;
  readonly seconds: number;
  /** How many things there are to catch. */
  readonly count?: number;
};

const ROWS = [
  {
    id: 'squirrel',
    title: 'A squirrel nicked your logs! Catch it!',
    play: 'tap',
    places: ['forest', 'spooky_grove', 'star_grove'],
    weight: 3,
    seconds: 4,
  },
  {
    id: 'goldfish',
    title: 'A golden fish leaps! Grab it!',
    play: 'tap',
    places: ['lake', 'murky_pond', 'star_shore'],
    weight: 3,
    seconds: 2.5,
  },
  {
    id: 'mole',
    title: 'A badger popped up with something shiny',
    play: 'tap',
    places: ['mine', 'frost_mine', 'star_crater'],
    weight: 2,
    seconds: 3,
  },
  {
    id: 'meteor',
    title: 'Meteor shower! Catch the falling stars',
    play: 'multi',
    weight: 2,
    seconds: 5,
    count: 5,
  },
  {
    id: 'ghost',
    title: 'Boo! A ghost. Tap it to say hello',
    play: 'tap',
    places: ['spooky_grove', 'murky_pond'],
    weight: 4,
    seconds: 4,
  },
  {
    id: 'yeti',
    title: 'Snowball fight! Catch the snowballs',
    play: 'multi',
    places: ['frost_mine'],
    weight: 4,
    seconds: 5,
    count: 4,
  },
  {
    id: 'crows',
    title: 'Crows on the crops! Shoo them',
    play: 'multi',
    places: ['farm'],
    weight: 4,
    seconds: 5,
    count: 4,
  },
  {
    id: 'merchant',
    title: 'A travelling merchant waves you over',
    play: 'tap',
    weight: 1.5,
    seconds: 5,
  },
  {
    id: 'cart',
    title: 'The hot dog cart is rolling by!',
    play: 'tap',
    weight: 2,
    seconds: 4,
  },
  { id: 'frog', title: 'A frog would like a kiss', play: 'tap', weight: 1.5, seconds: 5 },
  {
    id: 'rain',
    title: 'Rain! Sir Vuvazeruvud has an umbrella',
    play: 'visual',
    weight: 1.5,
    seconds: 4,
  },
  { id: 'disco', title: 'Disco break! 🕺', play: 'visual', weight: 1.5, seconds: 4 },
  {
    id: 'nap',
    title: 'Sir Vuvazeruvud nodded off. Wake him up!',
    play: 'wake',
    weight: 1,
    seconds: 30,
  },
] as const satisfies readonly EventRow[];

export type EventId = (typeof ROWS)[number]['id'];
export type WorldEvent = EventRow & { readonly id: EventId };

/** What now and then interrupts the hero's work. */
export const EVENTS: readonly WorldEvent[] = ROWS;

export const eventById = (id: EventId): WorldEvent =>
  EVENTS.find((event) => event.id === id) as WorldEvent;

const FEWEST_BETWEEN = 12;
const MOST_BETWEEN = 30;

/** The event that an action at a place brings, which most don't. It also settles when the next one comes. */
export function eventDue(
  save: GameSave,
  place: PlaceId,
  rand: Draw,
): { game: GameSave; event: EventId | null } {
  const left = save.nextEventAt - save.actions;
  // An event that seems further away than MOST_BETWEEN is due, too: the save was damaged and lost its count.
  if (left > 0 && left <= MOST_BETWEEN) return { game: save, event: null };
  const possible = EVENTS.filter(({ places }) => !places || places.includes(place));
  let roll = rand() * possible.reduce((sum, { weight }) => sum + weight, 0);
  const event = possible.find(({ weight }) => {
    roll -= weight;
    return roll < 0;
  });
  const pause = FEWEST_BETWEEN + Math.floor(rand() * (MOST_BETWEEN - FEWEST_BETWEEN + 1));
  return {
    game: { ...save, nextEventAt: save.actions + pause },
    event: (event ?? possible.at(-1))?.id ?? null,
  };
}
