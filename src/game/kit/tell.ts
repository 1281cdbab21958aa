import type { GameSkill } from '@/model/game/gameSave';
import { MAX_LEVEL } from '@/model/game/levels';
import { PETS, type PetId } from '@/model/game/pets';
import { SKILLS, type SkillLevel } from '@/model/game/skills';
import type { FoundGem } from '@/model/play/gems';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { setOff } from '@/play/effects/effects';
import { awardMaxed } from '@/play/gems/awardMaxed';
import { winGem } from '@/play/gems/winGem';
import { useUI } from '@/state/useUI';
import { themeById } from '@/theme/catalogue/themeById';
import { notificationAsync } from '@/ui/haptics';

export const skillName = (skill: GameSkill): string =>
  SKILLS.find(({ id }) => id === skill)?.name ?? skill;

export const say = (message: string, durationMs: Millis): void =>
  useUI.getState().showToast({ kind: 'fun', message, durationMs });

/** Shows a toast for a new level, with fireworks for every tenth. */
export function tellOfLevel({ skill, level }: SkillLevel): void {
  const name = skillName(skill);
  const isLast = level === MAX_LEVEL;
  const isBig = isLast || level % 10 === 0;
  const message = isLast
    ? `🏆 ${name} 99! Sir Vuvazeruvud earns the ${name} cape`
    : `🎉 ${name} level ${level}!`;
  say(message, isBig ? 3400 : 2400);
  void notificationAsync('success');
  if (isBig) setOff('fireworks');
  if (isLast) after(300, awardMaxed);
}

export function tellOfGem(gem: FoundGem): void {
  const { name } = themeById(gem);
  if (winGem(gem, 600)) {
    say(`💎 Sir Vuvazeruvud found ${name}! It’s in Settings › Theme`, 3600);
  } else {
    say(`💎 Another ${name}. Shiny, but you have it`, 2600);
    setOff('confetti');
  }
}

export function tellOfPet(id: PetId): void {
  const pet = PETS.find((one) => one.id === id);
  say(`${pet?.emoji} A pet! ${pet?.name} follows Sir Vuvazeruvud now`, 3600);
  void notificationAsync('success');
  setOff('fireworks');
}
