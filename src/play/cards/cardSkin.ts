import { readable } from '@/theme/palette';

/** The colours of a card or game. They are the same in all themes, light and dark. */
export type CardSkin = {
  readonly bg: string;
  readonly border: string;
  readonly title: string;
  /** The colour of small texts. */
  readonly dim: string;
  readonly ink: string;
};

/** The colour, or the nearest one with enough contrast for small text on the card. */
export const onCard = ({ bg, ink }: CardSkin, colour: string): string =>
  readable(colour, [bg], ink);
