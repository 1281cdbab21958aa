import { BRAND_ART } from './brandArt';

const [, TOP, WIDTH, HEIGHT] = BRAND_ART.wordmark.viewBox;

/** Where the application's name ends. The squiggle keeps the same distance to every other word. */
export const NAME_END = 556.6;

type Part = {
  /** What stands at the drawing's left edge. */
  left?: number;
  /** How much wider it is than the application's name with its squiggle. */
  wider?: number;
  /** Above and below. */
  room?: number;
};

/** The size of a drawing, and what it shows of the space that the name's letters are drawn in. */
export function wordFrame(unit: number, { left = 0, wider = 0, room = 0 }: Part) {
  const width = WIDTH + wider;
  const height = HEIGHT + 2 * room;
  return {
    width: width * unit,
    height: height * unit,
    viewBox: `${left} ${TOP - room} ${width} ${height}`,
  };
}

/** Where a point of the name's space is in a word that is so much longer, as a part of its width. */
export const acrossWord = (x: number, longer: number) => (x + longer) / (WIDTH + longer);
