import { readable } from '@/theme/palette';

/** The colours of one card or game, which are the same in every theme, by day and by night. */
export type CardSkin = {
  readonly bg: string;
  readonly border: string;
  readonly title: string;
  /** Small print. */
  readonly dim: string;
  readonly ink: string;
};

/** The colour, or the nearest to it in which small words on the card can be read. */
export const onCard = ({ bg, ink }: CardSkin, colour: string): string =>
  readable(colour, [bg], ink);
