import { readable } from '@/theme/palette';
import type { CardSkin } from './Card';

/** The colour, or the nearest to it in which small words on the card can be read. */
export const onCard = ({ bg, ink }: CardSkin, colour: string): string =>
  readable(colour, [bg], ink);
