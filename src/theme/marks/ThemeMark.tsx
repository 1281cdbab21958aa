import { G } from 'react-native-svg';
import { own } from '@/model/own';
import { Glyph } from './Glyph';
import { Gleam } from './GlyphCheck';
import { type GlyphKind, isJewel } from './glyphs';
import { type MarkLook, THEME_MARKS } from './themeMarks';

const GLYPH = 'glyph:';

/** The drawing that replaces the squiggle in a theme. It belongs in an `Svg` whose `viewBox` is a `MARK_BOX`. */
export function ThemeMark({ kind, ...look }: MarkLook & { kind: string }) {
  if (!kind.startsWith(GLYPH)) return own(THEME_MARKS, kind)?.(look) ?? null;
  const glyph = kind.slice(GLYPH.length) as GlyphKind;
  return (
    <G transform="translate(-1 -11.5) scale(2.1)">
      <Glyph kind={glyph} ink={look.ink} paper={look.paper} />
      {isJewel(glyph) && <Gleam />}
    </G>
  );
}
