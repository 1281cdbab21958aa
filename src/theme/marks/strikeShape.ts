/** The line through a ticked item: a path in a band 12 high. */
export type StrikeShape = {
  readonly d: string;
  /** Whether it is one unbroken stroke from left to right, which can be animated. */
  readonly continuous: boolean;
  readonly width: number;
  readonly opacity?: number;
};

export type StrikeStyle = keyof typeof STRIKES;

/** The shape for a line of text of this width. */
export function strikeShape(style: StrikeStyle, boxWidth: number): StrikeShape {
  const { draw, ...look } = STRIKES[style];
  return { ...look, d: draw(Math.max(4, boxWidth - 1)) };
}

type Strike = Omit<StrikeShape, 'd'> & { readonly draw: (end: number) => string };

const STRIKES = {
  straight: { continuous: true, width: 2, draw: (end) => `M1 6.4L${x(end)} 5.6` },
  double: { continuous: false, width: 1.6, draw: (end) => `M1 4.4H${x(end)}M1 7.8H${x(end)}` },
  zigzag: {
    continuous: true,
    width: 1.8,
    draw: (end) => `M1 6${steps(4, end, (_, to, i) => `L${x(to)} ${i % 2 === 0 ? 2.5 : 9.5}`)}`,
  },
  wave: {
    continuous: true,
    width: 1.8,
    draw: (end) =>
      `M1 6${steps(8, end, (from, to, i) => `Q${x((from + to) / 2)} ${i % 2 === 0 ? 1.5 : 10.5} ${x(to)} 6`)}`,
  },
  loopy: { continuous: true, width: 1.5, draw: drawLoops },
  pixel: {
    continuous: true,
    width: 2.2,
    draw: (end) =>
      `M1 7${steps(5, end, (_, to, i) => `H${x(to)}${to < end ? `V${i % 2 === 0 ? 4 : 7}` : ''}`)}`,
  },
  dashed: {
    continuous: false,
    width: 2.4,
    draw: (end) => steps(8, end, (from) => `M${x(from)} 6H${x(Math.min(from + 5, end))}`),
  },
  /** A marker that the text shines through. */
  redact: { continuous: true, width: 9, opacity: 0.16, draw: (end) => `M1 6H${x(end)}` },
  sprinkles: {
    continuous: false,
    width: 2.2,
    draw: (end) =>
      steps(9, end - 2, (from, _, i) => {
        const slant = [2, -1, -2, 1][i % 4] ?? 0;
        return `M${x(from)} ${6 - slant}L${x(Math.min(from + 3.5, end))} ${6 + slant}`;
      }),
  },
  scratch: { continuous: false, width: 1.6, draw: drawScratches },
} as const satisfies Record<string, Strike>;

/** Joins the path data of steps of equal length, from the left edge to the end. The last one may be shorter. */
function steps(
  length: number,
  end: number,
  draw: (from: number, to: number, index: number) => string,
): string {
  let path = '';
  for (let from = 1, i = 0; from < end; from += length, i += 1) {
    path += draw(from, Math.min(from + length, end), i);
  }
  return path;
}

function drawLoops(end: number): string {
  let path = 'M1 7.5';
  let from = 1;
  for (; from + 11 <= end; from += 11) {
    path += `C${x(from + 8)} 7.5 ${x(from + 8)} 2.5 ${x(from + 5.5)} 2.5`;
    path += `C${x(from + 3)} 2.5 ${x(from + 3.5)} 7.5 ${x(from + 11)} 7.5`;
  }
  return from < end ? `${path}H${x(end)}` : path;
}

function drawScratches(end: number): string {
  // Groups of three, like a cat's scratches, with gaps to keep the text readable.
  const slashes = steps(22, end, (group) =>
    [group, group + 4, group + 8]
      .filter((from) => from + 5 <= end + 1)
      .map((from) => `M${x(from)} 10.5L${x(from + 5)} 1.5`)
      .join(''),
  );
  return slashes || `M1 10L${x(end)} 2`;
}

function x(value: number): number {
  return Math.round(value * 10) / 10;
}
