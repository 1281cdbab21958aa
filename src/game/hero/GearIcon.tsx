import type { GameSkill } from '@/model/game/gameSave';
import { gearById } from '@/model/game/gear';
import type { Gear, GearSlot } from '@/model/game/recipes';
import { own } from '@/model/own';
import { StillSvg } from '@/theme/marks/StillSvg';
import { type Shape, Shapes } from '../art/Shapes';
import { bodyOf, capeOf, legOf } from './body';
import { HATS } from './hats';
import { toolOf } from './tools';

type Look = { readonly of: (gear: Gear) => readonly Shape[]; readonly viewBox: string };

const tool = (skill: GameSkill): Look => ({
  of: ({ tier }) => toolOf(skill, tier),
  viewBox: '-28 -48 60 64',
});

const LOOKS: Readonly<Record<GearSlot, Look>> = {
  hat: { of: ({ id }) => own(HATS, id) ?? [], viewBox: '4 -42 92 72' },
  body: { of: ({ id }) => bodyOf(id), viewBox: '6 56 84 54' },
  cape: { of: ({ id }) => capeOf(id), viewBox: '2 56 94 64' },
  boots: { of: ({ id }) => legOf(id), viewBox: '-16 -6 40 36' },
  axe: tool('woodcutting'),
  rod: tool('fishing'),
  pick: tool('mining'),
  sword: tool('combat'),
};

/** View boxes for small hats, which would hardly be visible in the normal one. */
const CLOSE_UPS: Readonly<Record<string, string>> = {
  twig_crown: '18 -17 60 38',
  frog_crown: '16 -30 64 50',
  shades: '14 14 70 34',
  halo: '10 -38 76 42',
};

/** A piece of gear without the hero. */
export function GearIcon({ id, size }: { id: string; size: number }) {
  const gear = gearById(id);
  if (!gear) return null;
  const { of, viewBox } = LOOKS[gear.slot];
  return (
    <StillSvg width={size} height={size} viewBox={own(CLOSE_UPS, id) ?? viewBox}>
      <Shapes of={of(gear)} />
    </StillSvg>
  );
}
