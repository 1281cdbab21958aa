// What runs for fun alone. The browser starts without it.
import { playTricks } from '@/brand/tricks/playTricks';
import { startFunToasts } from '@/play/funToasts/startFunToasts';

export const PLAYFUL_JOBS: readonly (() => () => void)[] = [startFunToasts, playTricks];
