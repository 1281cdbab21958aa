import type { Draw } from '@/model/draws';
import { logFound } from './belongings';
import type { GameSave, GameSkill } from './gameSave';

type Pet = {
  readonly id: string;
  readonly name: string;
  readonly emoji: string;
  /** The skill at which it is found. Each skill has one pet. */
  readonly skill: GameSkill;
  readonly about: string;
};

export const PETS = [
  {
    id: 'beaver',
    name: 'Chompers',
    emoji: '🦫',
    skill: 'woodcutting',
    about: 'A beaver. Very keen on your logs',
  },
  {
    id: 'otter',
    name: 'Splash',
    emoji: '🦦',
    skill: 'fishing',
    about: 'An otter who steals fish, then gives them back',
  },
  {
    id: 'hedgehog',
    name: 'Pebble',
    emoji: '🦔',
    skill: 'mining',
    about: 'A hedgehog who thinks it is a rock',
  },
  {
    id: 'dragon',
    name: 'Toasty',
    emoji: '🐉',
    skill: 'cooking',
    about: 'A tiny dragon. Lights the stove, mostly',
  },
  {
    id: 'robot',
    name: 'Bolt',
    emoji: '🤖',
    skill: 'crafting',
    about: 'A wind-up helper from the forge',
  },
  {
    id: 'snail',
    name: 'Sprout',
    emoji: '🐌',
    skill: 'farming',
    about: 'A snail. In no hurry at all',
  },
  {
    id: 'gobbles',
    name: 'Gobbles',
    emoji: '🐕',
    skill: 'combat',
    about: 'A big dog who eats anything, loot included',
  },
] as const satisfies readonly Pet[];

export type PetId = (typeof PETS)[number]['id'];

const PET_ODDS = 0.002;

/** Perhaps the pet of a skill. The first one found follows the hero. */
export function rollPet(
  save: GameSave,
  skill: GameSkill,
  rand: Draw,
): { game: GameSave; pet: PetId | null } {
  const pet = PETS.find((one) => one.skill === skill)?.id;
  if (!pet || save.pets.includes(pet) || rand() >= PET_ODDS) return { game: save, pet: null };
  const game = { ...save, pets: [...save.pets, pet], pet: save.pet ?? pet };
  return { game: logFound(game, `pet:${pet}`), pet };
}

/** Has a pet follow the hero, or sends it home when it does. */
export function callPet(save: GameSave, pet: PetId): GameSave {
  if (!save.pets.includes(pet)) return save;
  return { ...save, pet: save.pet === pet ? null : pet };
}
