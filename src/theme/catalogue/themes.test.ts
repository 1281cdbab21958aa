import { describe, expect, it } from 'vitest';
import { contrast, mix, over } from '../colour';
import { glyphOf, isGlyph, untickedOpacity } from '../marks/glyphs';
import { greyscale, type Palette, rangeFill, withContrast } from '../palette';
import { themeById, wornTheme } from './themeById';
import { THEMES } from './themes';

describe('the catalogue', () => {
  it.each(['Halloween', 'spookyseason', '', 'toString'])('has no theme called "%s"', (id) => {
    expect(themeById(id).id).toBe('ruvo');
  });

  it('only allows a gem theme once the user has won it', () => {
    expect(wornTheme('ruby', ['opal']).id).toBe('ruvo');
    expect(wornTheme('ruby', ['ruby']).id).toBe('ruby');
    expect(wornTheme('halloween', []).id).toBe('halloween');
  });
});

const TEXT = 4.5;
const MARK = 3;
/** A soft fill has no meaning of its own, but should still be visible. */
const FILL = 1.05;
// These three themes are exceptions: their marks were chosen by eye, and are a little fainter.
const SETTLED = ['ruvo', 'sticky', 'halloween'];
const SETTLED_MARK = 2.5;

const SURFACES = ['background', 'groupedBackground', 'cell', 'navBar', 'sheet'] as const;

/** Pairs of a colour and its background, with the contrast that they need. */
const PAIRS: readonly (readonly [keyof Palette, readonly (keyof Palette)[], number])[] = [
  ['text', [...SURFACES, 'accentSoft', 'highlight', 'selection'], TEXT],
  ['secondary', SURFACES, TEXT],
  ['accentText', SURFACES, TEXT],
  ['accentText', ['navPill', 'selection'], MARK],
  ['accentSoftText', ['accentSoft'], TEXT],
  ['accentSoft', ['background'], FILL],
  ['selection', ['background'], FILL],
  ['cell', ['groupedBackground'], FILL],
  ['onAccent', ['accent'], TEXT],
  ['destructive', ['background', 'groupedBackground', 'cell', 'sheet'], TEXT],
  ['endLine', ['background', 'groupedBackground', 'cell', 'sheet'], TEXT],
  ['accent', SURFACES, MARK],
  ['outline', SURFACES, MARK],
  ['doneText', ['background'], TEXT],
];

const VARIANTS: Readonly<Record<string, (palette: Palette) => Palette>> = {
  plain: (palette) => palette,
  'high contrast': withContrast,
  grey: greyscale,
  'high contrast and grey': (palette) => greyscale(withContrast(palette)),
};

describe('every palette can be read', () => {
  const sides = THEMES.flatMap((theme) => [
    { name: `${theme.id} light`, palette: theme.light, theme },
    { name: `${theme.id} dark`, palette: theme.dark, theme },
  ]);

  it.each(sides)('$name', ({ palette, theme }) => {
    const markLeast = SETTLED.includes(theme.id) ? SETTLED_MARK : MARK;
    const faint = Object.entries(VARIANTS).flatMap(([variant, change]) => {
      const changed = change(palette);
      return PAIRS.flatMap(([role, surfaces, least]) =>
        surfaces
          .map((surface) => [surface, contrastOn(changed, role, surface)] as const)
          .filter(([, ratio]) => ratio < (least === MARK ? markLeast : least))
          .map(([surface, ratio]) => `${role} on ${surface}, ${variant}: ${ratio.toFixed(2)}`),
      );
    });
    expect(faint).toEqual([]);
  });

  it.each(sides)('$name, in its calendar too', ({ palette }) => {
    for (const change of Object.values(VARIANTS)) {
      const changed = change(palette);
      const { cell, sheet, text } = changed;
      const range = rangeFill(changed);
      expect(contrast(range, cell)).toBeGreaterThan(1.2);
      expect(contrast(text, range)).toBeGreaterThan(TEXT);
      const edge = over(changed.divider, cell);
      expect(Math.max(contrast(cell, sheet), contrast(edge, sheet))).toBeGreaterThan(1.1);
    }
  });

  const drawn = sides.flatMap(({ theme, ...side }) => {
    const check = theme.plus?.check ?? 'bracket';
    const isSettled = [...SETTLED, 'sapphire'].includes(theme.id);
    return isGlyph(check) && !isSettled ? { ...side, glyph: glyphOf(check) } : [];
  });
  it.each(drawn)('$name, its unticked boxes too', ({ palette, glyph }) => {
    const faded = mix(palette.background, palette.outline, untickedOpacity(glyph));
    expect(contrast(faded, palette.background)).toBeGreaterThanOrEqual(MARK);
  });
});

function contrastOn(palette: Palette, role: keyof Palette, surface: keyof Palette): number {
  const { [role]: colour, [surface]: under, background } = palette;
  return contrast(over(colour, background), over(under, background));
}
