type Picture = {
  readonly data: Uint8ClampedArray;
  readonly width: number;
  readonly height: number;
};

/** The thickest and the shortest line that counts, as parts of the picture's longer side. */
const THICKEST = 1 / 350;
const SHORTEST = 1 / 8;
/** How far a line may slant, as a part of its length. */
const STEEPEST = 0.06;
/** How much darker a line must be than the paper on one of its sides. Letters may touch the other. */
const DARKER = 45;

/**
 * Removes the lines of tables by painting them over with the paper beside them. Text recognition would take
 * them for letters, and lose the words in between.
 */
export function eraseRules(picture: Picture): void {
  const { data, width, height } = picture;
  const light = new Uint8Array(width * height);
  for (let at = 0; at < light.length; at++) {
    light[at] = ((data[4 * at] ?? 0) + 2 * (data[4 * at + 1] ?? 0) + (data[4 * at + 2] ?? 0)) >> 2;
  }
  const side = Math.max(width, height);
  const reach = Math.max(3, Math.round(side * THICKEST));
  const across = { along: 1, aside: width, length: width, count: height, reach };
  const down = { along: width, aside: 1, length: height, count: width, reach };

  const lying = rulesIn(light, across, side * SHORTEST);
  const row = lowestRow(lying, 3 * reach);
  if (row === undefined) return;
  // Letters have upright strokes, too. A line between cells differs in that it touches a horizontal one.
  const met = new Uint8Array(light.length);
  for (const { places } of lying) for (const at of places) met[at] = 1;
  const standing = rulesIn(light, down, 0.8 * row).filter(({ places }) =>
    places.some((at) => met[at] || met[at - reach] || met[at + reach]),
  );
  const pixels = new Uint32Array(data.buffer, data.byteOffset, light.length);
  for (const { places } of lying) paintOver(places, pixels, light, width * reach);
  for (const { places } of standing) paintOver(places, pixels, light, reach);
}

type Direction = {
  /** The offset from a pixel to the next one on the same line, and to the one on the next line. */
  readonly along: number;
  readonly aside: number;
  readonly length: number;
  readonly count: number;
  readonly reach: number;
};

type Rule = { readonly line: number; readonly places: readonly number[] };

/** Finds thin dark lines by following them from pixel to pixel. */
function rulesIn(
  light: Uint8Array,
  { along, aside, length, count, reach }: Direction,
  shortest: number,
): readonly Rule[] {
  const seen = new Uint8Array(light.length);
  const isDark = (line: number, place: number): boolean => {
    if (line < reach || line >= count - reach || place >= length) return false;
    const at = line * aside + place * along;
    const paper = Math.max(light[at - reach * aside] ?? 0, light[at + reach * aside] ?? 0);
    return seen[at] === 0 && paper - (light[at] ?? 0) > DARKER;
  };
  const rules: Rule[] = [];
  // Search from the start of the lines, so that each is found as a whole.
  for (let start = 0; start < length - shortest; start++) {
    for (let first = reach; first < count - reach; first++) {
      const places: number[] = [];
      let line = first;
      for (let place = start; isDark(line, place); place++) {
        const at = line * aside + place * along;
        seen[at] = 1;
        places.push(at);
        if (isDark(line, place + 1)) continue;
        line += isDark(line - 1, place + 1) ? -1 : 1;
      }
      const isStraight = Math.abs(line - first) <= 1 + STEEPEST * places.length;
      if (places.length >= shortest && isStraight) rules.push({ line: first, places });
    }
  }
  return rules.sort((a, b) => a.line - b.line);
}

/** The smallest distance between two lines, which is the height of a row; undefined for fewer than two. */
function lowestRow(rules: readonly Rule[], thick: number): number | undefined {
  const gaps = rules.slice(1).map(({ line }, index) => line - (rules[index]?.line ?? 0));
  const rows = gaps.filter((gap) => gap > thick);
  return rows.length > 0 ? rows.reduce((a, b) => Math.min(a, b)) : undefined;
}

function paintOver(
  places: readonly number[],
  pixels: Uint32Array,
  light: Uint8Array,
  distance: number,
): void {
  for (const at of places) {
    const isLighter = (light[at - distance] ?? 0) > (light[at + distance] ?? 0);
    pixels[at] = pixels[isLighter ? at - distance : at + distance] ?? 0;
  }
}
