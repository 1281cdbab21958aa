import type { NextTurn } from './types';

export const nextTurn: NextTurn = () => new Promise((resolve) => setTimeout(resolve));
