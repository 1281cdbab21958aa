import { inked, line, oval, type Shape } from '../art/Shapes';
import { eye } from './faces';

export const PAN_BOX = [0, 0, 130, 64] as const;

const FIRE: readonly Shape[] = [
  inked('M20 60C12 50 22 46 22 38C30 42 34 52 30 60Z', '#F97316'),
  inked('M38 60C30 48 44 44 44 32C56 40 58 52 52 60Z', '#F97316'),
  inked('M62 60C58 50 68 46 68 38C78 44 78 54 72 60Z', '#F97316'),
  ['M42 60C39 53 45 50 46 44C51 49 51 55 49 60Z', '#FDE047'],
  ['M22 60C20 55 24 53 24 49C28 53 28 57 27 60Z', '#FDE047'],
  ['M65 60C63 55 68 53 68 49C73 53 72 57 70 60Z', '#FDE047'],
];
const EMBERS: readonly Shape[] = [
  inked('M16 58L40 52L42 57L18 62Z', '#7A5230'),
  inked('M74 58L50 52L48 57L72 62Z', '#8B5E38'),
];

/** A pan with a happy face, and fire beneath it while it is hot. */
export const panOf = (isHot: boolean): readonly Shape[] => [
  ...(isHot ? FIRE : EMBERS),
  inked('M84 15L122 7C127 6 128 13 123 14L85 23Z', '#8B5E38'),
  inked('M6 12H88L81 37C80 41 77 43 73 43H21C17 43 14 41 13 37Z', '#4B505E'),
  ['M56 14H86L80 36C79 40 76 42 73 42H60Z', '#00000033'],
  inked(oval(47, 12, 41, 6), '#2A2D36'),
  ...eye(36, 28, 5),
  ...eye(56, 28, 5),
  isHot
    ? ['M39 35Q46 44 53 35Z', '#FFFFFF', '#1E1B2E', 1.4]
    : line('M41 37Q46 40 51 37', '#1E1B2E', 1.8),
];
