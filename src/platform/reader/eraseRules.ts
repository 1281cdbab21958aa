/** The lines between the cells of a table. Whoever reads letters takes them for some, and loses others. */
type Picture = {
  readonly data: Uint8ClampedArray;
  readonly width: number;
  readonly height: number;
};

/** Parts of the picture's longer side: the thickest line, and the shortest in each direction. */
const THICKEST = 1 / 350;
const SHORTEST_ACROSS = 1 / 45;
/** The strokes of large letters are as high as this. */
const SHORTEST_DOWN = 1 / 18;
/** How much darker than the paper beside it. Letters may touch its other side. */
const DARKER = 60;
/** Paints thin straight lines over with the paper beside them. */
export function eraseRules(picture: Picture): void {
  const { data, width, height } = picture;
  const light = new Uint8Array(width * height);
  for (let at = 0; at < light.length; at++) {
    light[at] = ((data[4 * at] ?? 0) + 2 * (data[4 * at + 1] ?? 0) + (data[4 * at + 2] ?? 0)) >> 2;
  }
  const side = Math.max(width, height);
  const reach = Math.max(3, Math.round(side * THICKEST));
  const across = { along: 1, aside: width, length: width, count: height };
  const down = { along: width, aside: 1, length: height, count: width };
  eraseLines(data, light, { ...across, reach, shortest: side * SHORTEST_ACROSS });
  eraseLines(data, light, { ...down, reach, shortest: side * SHORTEST_DOWN });
}

type Direction = {
  /** The distance from a pixel to the next on its line, and to the one beside it. */
  readonly along: number;
  readonly aside: number;
  readonly length: number;
  readonly count: number;
  readonly reach: number;
  readonly shortest: number;
};

function eraseLines(
  data: Uint8ClampedArray,
  light: Uint8Array,
  { along, aside, length, count, reach, shortest }: Direction,
): void {
  const pixels = new Uint32Array(data.buffer, data.byteOffset, data.length / 4);
  for (let line = reach; line < count - reach; line++) {
    let start = -1;
    for (let place = 0; place <= length; place++) {
      const at = line * aside + place * along;
      const paper = Math.max(light[at - reach * aside] ?? 0, light[at + reach * aside] ?? 0);
      if (place < length && paper - (light[at] ?? 0) > DARKER) {
        if (start === -1) start = place;
      } else if (start !== -1) {
        if (place - start >= shortest) {
          for (let over = start; over < place; over++) {
            const here = line * aside + over * along;
            const [above, below] = [here - reach * aside, here + reach * aside];
            const isLighter = (light[above] ?? 0) > (light[below] ?? 0);
            pixels[here] = pixels[isLighter ? above : below] ?? 0;
          }
        }
        start = -1;
      }
    }
  }
}
