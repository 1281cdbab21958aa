import { type Colour, channelsOf, contrast, greyOf, isHex, mix, over, toHex } from './colour';

/** The colours of a theme's light or dark side, each named for what it colours. */
export type Palette = {
  readonly text: Colour;
  readonly secondary: Colour;
  readonly divider: Colour;
  /** Faint fills: pressed rows, chips, tracks. */
  readonly subtle: Colour;
  readonly destructive: Colour;
  readonly onDestructive: Colour;
  /** The outline of an unticked box, drag handles, small neutral marks. */
  readonly outline: Colour;
  readonly background: Colour;
  readonly accent: Colour;
  /** Text of ticked items. */
  readonly doneText: Colour;
  /** Text and icons in the accent's hue: `accent` itself need not be readable. */
  readonly accentText: Colour;
  readonly onAccent: Colour;
  readonly groupedBackground: Colour;
  /** Rows and cards on `groupedBackground` and in sheets. */
  readonly cell: Colour;
  readonly accentSoft: Colour;
  readonly accentSoftText: Colour;
  /** Behind highlighted words, search matches and totals. */
  readonly highlight: Colour;
  /** The translucent background of selected text. */
  readonly selection: Colour;
  /** The faintest text: hints, footnotes, the line at the end of a list. */
  readonly endLine: Colour;
  readonly warnBackground: Colour;
  readonly warnBorder: Colour;
  readonly warnText: Colour;
  readonly navBar: Colour;
  /** Behind the selected tab's icon. */
  readonly navPill: Colour;
  readonly sheet: Colour;
};

type BaseRole =
  'text' | 'secondary' | 'divider' | 'subtle' | 'destructive' | 'onDestructive' | 'outline';

/** The colours that a theme defines for one side. `withSurfaces` derives the others. */
export type GivenColours = Pick<Palette, 'background' | 'accent'> & Partial<Palette>;

export const BRAND = {
  blue: '#2563EB',
  paper: '#F8FAFC',
  charcoal: '#0F1115',
  deepNavy: '#0B1423',
  mist: '#E5EAF0',
  noteRed: '#F87171',
} as const;

const LIGHT_BASE: Pick<Palette, BaseRole> = {
  text: BRAND.charcoal,
  secondary: '#5B6472',
  divider: BRAND.mist,
  subtle: 'rgba(15,17,21,0.06)',
  destructive: '#DC2626',
  onDestructive: '#FFFFFF',
  outline: '#838C9A',
};

const DARK_BASE: Pick<Palette, BaseRole> = {
  text: '#EEF2F7',
  secondary: '#98A2B3',
  divider: 'rgba(229,234,240,0.12)',
  subtle: 'rgba(238,242,247,0.08)',
  destructive: BRAND.noteRed,
  onDestructive: '#1A0B0B',
  outline: '#6B7486',
};

/** Derives a whole palette from the colours that a theme defines. Those are never changed. */
export function withSurfaces(given: GivenColours, dark: boolean): Palette {
  const { background, accent, ...base } = { ...(dark ? DARK_BASE : LIGHT_BASE), ...given };
  const { text, secondary } = base;

  const groupedBackground =
    given.groupedBackground ?? (dark ? background : mix(background, text, 0.045));
  const navBar = given.navBar ?? (dark ? mix(background, text, 0.05) : groupedBackground);
  const accentText = given.accentText ?? accent;
  const sheet = given.sheet ?? (dark ? navBar : groupedBackground);
  const cell = given.cell ?? (dark ? mix(background, text, 0.07) : '#FFFFFF');
  const surfaces = surfacesOf({ background, groupedBackground, cell, sheet });

  return {
    background,
    accent,
    groupedBackground,
    navBar,
    sheet,
    cell,
    accentText,
    accentSoftText: accentText,
    doneText: fadedText(text, background),
    selection: `rgba(${channelsOf(accent).join(', ')}, 0.25)`,
    navPill: mix(navBar, accent, dark ? 0.3 : 0.16),
    ...(dark
      ? {
          onAccent: background,
          accentSoft: mix(background, accent, 0.18),
          highlight: 'rgba(253,230,138,0.35)',
          endLine: secondary,
          warnBackground: '#2E2610',
          warnBorder: '#4A3D17',
          warnText: '#E8D59A',
        }
      : {
          onAccent: '#FFFFFF',
          accentSoft: mix('#FFFFFF', accent, 0.09),
          highlight: '#FDE68A',
          endLine: readable('#A3ABB8', surfaces, text),
          warnBackground: '#FEF7DC',
          warnBorder: '#F3E3A0',
          warnText: '#4A3A0B',
        }),
    ...base,
    destructive: given.destructive ?? readable(base.destructive, surfaces, text),
  };
}

type Surfaces = Pick<Palette, 'background' | 'groupedBackground' | 'cell' | 'sheet'>;

/** All colours that text may stand on. */
const surfacesOf = ({ background, groupedBackground, cell, sheet }: Surfaces) => [
  background,
  groupedBackground,
  cell,
  sheet,
];

/** The colour itself, or as little of the text's colour mixed in as makes it readable on all surfaces. */
export function readable(colour: Colour, surfaces: readonly Colour[], text: Colour): Colour {
  for (let t = 0; t < 1; t += 0.04) {
    const nearer = t === 0 ? colour : mix(colour, text, t);
    if (surfaces.every((surface) => contrast(nearer, surface) >= 4.6)) return nearer;
  }
  return text;
}

/**
 * Fills the days between the first and last chosen one in a calendar. In many themes `accentSoft` is too
 * faint.
 */
export const rangeFill = ({ cell, accent }: Palette): Colour => mix(cell, accent, 0.25);

/** The text faded towards the background as far as it still reads well. */
function fadedText(text: Colour, background: Colour): Colour {
  for (let t = 0.5; t > 0; t -= 0.04) {
    const faded = mix(text, background, t);
    if (contrast(faded, background) >= 4.6) return faded;
  }
  return text;
}

/** The palette for users who turned on high-contrast text in the phone's settings. */
export function withContrast(palette: Palette): Palette {
  const { text, background, accentText } = palette;
  const dark = greyOf(channelsOf(background)) < 128;
  const towardsText = (colour: Colour, t: number) =>
    isHex(colour) ? mix(colour, text, t) : mix(background, text, 0.3);

  const secondary = towardsText(palette.secondary, 0.4);
  return {
    ...palette,
    secondary,
    endLine: secondary,
    outline: towardsText(palette.outline, 0.35),
    doneText: towardsText(palette.doneText, 0.35),
    divider: towardsText(palette.divider, 0.3),
    accentText: dark ? mix(accentText, '#FFFFFF', 0.25) : mix(accentText, '#000000', 0.2),
    warnBorder: towardsText(palette.warnBorder, 0.25),
  };
}

/** Turns all colours grey. */
export function inGrey<T extends Readonly<Record<string, Colour>>>(colours: T): T {
  const entries = Object.entries(colours).map(([role, colour]) => [role, toGrey(colour)]);
  return Object.fromEntries(entries) as T;
}

/** Turns a palette grey, and keeps it readable. */
export function greyscale(palette: Palette): Palette {
  const grey = inGrey(palette);
  // Red stands out by its hue. As a grey it may have too little contrast.
  const { text, destructive, endLine } = grey;
  return {
    ...grey,
    destructive: readable(destructive, surfacesOf(grey), text),
    endLine: readable(endLine, surfacesOf(grey), text),
    // The selection also stands out by its hue. Its grey would be invisible in dark themes.
    selection: `rgba(${channelsOf(text).join(', ')}, 0.22)`,
  };
}

const RGBA = /^rgba?\((\d+), ?(\d+), ?(\d+)(?:, ?([\d.]+))?\)$/i;

export function toGrey(colour: Colour): Colour {
  if (isHex(colour)) {
    const y = greyOf(channelsOf(colour));
    return toHex([y, y, y]);
  }
  const [found, red, green, blue, alpha = '1'] = RGBA.exec(colour) ?? [];
  if (!found) return colour;
  const y = Math.round(greyOf([Number(red), Number(green), Number(blue)]));
  return `rgba(${y}, ${y}, ${y}, ${alpha})`;
}

/** What the colours of notes need to know about the backdrop behind them. */
export type Behind = {
  /** The part of the accent colour in the backdrop where that is strongest, from 0 to 1. */
  readonly tint: number;
  /** Whether cards are opaque, so that the backdrop shows only between them. */
  readonly solid: boolean;
};

/** The palette for notes on a backdrop. */
export function onBackdrop(palette: Palette, { tint, solid }: Behind): Palette {
  const { text, background, accent, subtle, accentSoft, cell } = palette;
  const card = (colour: Colour) =>
    solid ? over(colour, background) : seeThrough(colour, background);
  const words = (colour: Colour, ground = background, strength = tint) =>
    readable(colour, [ground, mix(ground, accent, strength)], text);
  return {
    ...palette,
    subtle: card(subtle),
    accentSoft: card(accentSoft),
    cell: card(cell),
    secondary: words(palette.secondary),
    endLine: words(palette.endLine),
    doneText: words(palette.doneText),
    accentText: words(palette.accentText),
    // Cards are half transparent.
    accentSoftText: words(
      palette.accentSoftText,
      over(accentSoft, background),
      solid ? 0 : tint / 2,
    ),
  };
}

/**
 * A translucent colour that looks like the solid one while it lies on `background`.
 *
 *     seeThrough('#16213A', '#0B1423') // 'rgba(33, 46, 81, 0.5)'
 */
export function seeThrough(colour: Colour, background: Colour, alpha = 0.5): Colour {
  if (!isHex(colour) || !isHex(background)) return colour;
  const under = channelsOf(background);
  const channels = channelsOf(colour).map((solid, i) => {
    const below = under[i] ?? 0;
    return Math.round(Math.min(255, Math.max(0, below + (solid - below) / alpha)));
  });
  return `rgba(${channels.join(', ')}, ${alpha})`;
}
