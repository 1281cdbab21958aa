type Picture = {
  readonly data: Uint8ClampedArray;
  readonly width: number;
  readonly height: number;
};

/** Parts of the picture's longer side: the thickest line, and the shortest across. */
const THICKEST = 1 / 350;
const SHORTEST = 1 / 8;
/** How far it may lie askew, as a part of its length. */
const STEEPEST = 0.06;
/** How much darker than the paper beside it. Letters may touch its other side. */
const DARKER = 45;

/**
 * Paints the lines of a table over with the paper beside them. Whoever reads letters takes them for some,
 * and loses the words between them.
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
  // Letters are as upright as the lines between cells, but these meet others.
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
  /** The distance from a pixel to the next on its line, and to the one beside it. */
  readonly along: number;
  readonly aside: number;
  readonly length: number;
  readonly count: number;
  readonly reach: number;
};

type Rule = { readonly line: number; readonly places: readonly number[] };

/** Thin dark lines, followed from pixel to pixel. */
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
  // From where each begins, so that it is found in one piece.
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

/** The smallest distance between two lines; none when there aren't two. */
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
