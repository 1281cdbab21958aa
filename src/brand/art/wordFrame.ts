import { BRAND_ART } from './brandArt';

const [, TOP, WIDTH, HEIGHT] = BRAND_ART.wordmark.viewBox;

/**
 * The position where the application's name ends. After other words the squiggle follows at the same
 * distance.
 */
export const NAME_END = 556.6;

type Part = {
  /** The position of the drawing's left edge. */
  left?: number;
  /** How much wider it is than the application's name with its squiggle. */
  wider?: number;
  /** Extra space above and below. */
  room?: number;
};

/** The size and `viewBox` of a drawing in the coordinates of the name's letters. */
export function wordFrame(unit: number, { left = 0, wider = 0, room = 0 }: Part) {
  const width = WIDTH + wider;
  const height = HEIGHT + 2 * room;
  return {
    width: width * unit,
    height: height * unit,
    viewBox: `${left} ${TOP - room} ${width} ${height}`,
  };
}

/** The position `x` of the application's name, in a word that is `longer`, as a part of that word's width. */
export const acrossWord = (x: number, longer: number) => (x + longer) / (WIDTH + longer);
