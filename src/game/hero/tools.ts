import type { GameSkill } from '@/model/game/gameSave';
import { inked, line, oval, type Shape } from '../art/Shapes';

/** The colours of the tiers: scrap, copper, iron, silver and starstone. */
const METALS = ['#8A8178', '#DE8A4E', '#9AA6B5', '#E6ECF5', '#B79CF7'];

const pole = (from: number, to: number): readonly Shape[] => [
  line(`M0 ${from}V${to}`, '#1E1B2E', 6),
  line(`M0 ${from}V${to}`, '#9A6A3A', 3.4),
];

/** An upright tool, held at 0, 0. Its metal shows its tier, and the best one glitters. */
export function toolOf(skill: GameSkill, tier: number): readonly Shape[] {
  const shapes = TOOLS[skill](METALS[tier] ?? '#8A8178');
  return tier < 4 ? shapes : [...shapes, ...GLITTER];
}

const GLITTER: readonly Shape[] = [
  ['M18 -44L19.5 -39.5L24 -38L19.5 -36.5L18 -32L16.5 -36.5L12 -38L16.5 -39.5Z', '#FFF7C2'],
  ['M-12 -30L-11 -27L-8 -26L-11 -25L-12 -22L-13 -25L-16 -26L-13 -27Z', '#FFF7C2'],
];

const TOOLS: Readonly<Record<GameSkill, (metal: string) => readonly Shape[]>> = {
  woodcutting: (metal) => [
    ...pole(12, -34),
    inked('M-3 -33C6 -33 13 -38 18 -40C23 -32 23 -20 18 -13C13 -17 6 -20 -3 -20Z', metal),
    line('M17 -36C20 -30 20 -23 17 -17', '#FFFFFFAA', 2),
  ],
  fishing: (metal) => [
    line('M0 12L2 -10C4 -28 10 -40 20 -46', '#1E1B2E', 5),
    line('M0 12L2 -10C4 -28 10 -40 20 -46', metal, 2.8),
    line('M20 -46C26 -38 27 -26 26 -14', '#F3F4F6', 1),
    line('M26 -14V-9C26 -5 21 -5 21 -9', '#E5E7EB', 1.8),
    inked(oval(5, 0, 4), '#C0392B'),
  ],
  mining: (metal) => [
    ...pole(12, -32),
    inked('M-22 -20C-15 -35 15 -39 25 -22C14 -28 -8 -28 -22 -20Z', metal),
    inked('M-4 -36H5V-26H-4Z', '#6B4423'),
  ],
  combat: (metal) => [
    inked('M-4 -6V-38L0 -46L5 -38V-6Z', metal),
    line('M0.5 -10V-36', '#00000033', 1.6),
    inked('M-11 -9H12V-4H-11Z', '#F2B632'),
    ...pole(8, -3),
    inked(oval(0, 10, 3.5), '#F2B632'),
  ],
  cooking: () => [
    line('M0 8V-16', '#1E1B2E', 6),
    inked(oval(0, -29, 15), '#3B3F4A'),
    [oval(0, -29, 11.5), '#23262E'],
    ['M-8 -29C-9 -37 0 -39 5 -36C12 -33 9 -22 2 -21C-4 -20 -8 -23 -8 -29Z', '#FFFFFF'],
    [oval(0, -30, 3.8), '#FBBF24'],
  ],
  crafting: () => [...pole(12, -30), inked('M-13 -39H10L16 -34V-25H-13Z', '#6F7B8C')],
  farming: () => [
    ...pole(14, -24),
    line('M-9 -41V-30Q-9 -24 0 -24T9 -30V-41M0 -24V-43', '#1E1B2E', 5.4),
    line('M-9 -41V-30Q-9 -24 0 -24T9 -30V-41M0 -24V-43', '#AEB8C6', 2.8),
  ],
};
