import type { AppIconChoice } from './types';

export const appIcon: AppIconChoice = {
  supported: false,
  current: () => null,
  choose: async () => {
    throw new Error('A page keeps its icon.');
  },
};
