import { inked, line, oval, type Shape } from '../art/Shapes';
import { brows, eye } from './faces';

export const ANVIL_BOX = [2, 2, 118, 58] as const;

/** An anvil with a face. It looks worried before a strike (`isNext`), and cries out after one. */
export const anvilOf = (strikes: number, isNext: boolean): readonly Shape[] => [
  inked(
    'M6 6H78C92 6 106 9 116 14C104 25 90 28 78 28L72 38L86 48V56H24V48L38 38L30 28H18C9 26 6 16 6 6Z',
    '#6B7585',
  ),
  ['M8 7.500H78C90 7.500 102 10 112 14H9Z', '#FFFFFF3A'],
  ['M72 38L85 48.500V55H58L62 29H77Z', '#00000030'],
  ...eye(42, 20, 5),
  ...eye(60, 20, 5),
  ...(isNext ? brows(42, 60, 11.5, -2) : []),
  ...(strikes > 0
    ? [inked(oval(51, 32, 4, 4.5), '#2A1A22')]
    : [line(isNext ? 'M45 32Q48 29 51 32T57 32' : 'M45 31Q51 35 57 31', '#1E1B2E', 2)]),
];

export const HAMMER_BOX = [0, 0, 44, 76] as const;
/** A hammer with its head up. */
export const HAMMER: readonly Shape[] = [
  inked('M18.500 20H26V73H18.500Z', '#9A6A3A'),
  inked('M4 4H36L42 9V20L36 25H4Z', '#8E99A9'),
  ['M5 5H36L40 9H5Z', '#FFFFFF55'],
  ['M4 4H11V25H4Z', '#00000030'],
];
