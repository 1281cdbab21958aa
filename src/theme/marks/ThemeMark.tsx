import { G } from 'react-native-svg';
import { Glyph } from './Glyph';
import { Gleam } from './GlyphCheck';
import { type GlyphStyle, glyphOf, isGlyph, isJewel } from './glyphs';
import { type MarkLook, THEME_MARKS } from './themeMarks';

/** Names a drawing that replaces the squiggle. */
export type MarkStyle = keyof typeof THEME_MARKS | GlyphStyle;

/** The drawing that replaces the squiggle in a theme. It belongs in an `Svg` whose `viewBox` is a `MARK_BOX`. */
export function ThemeMark({ kind, ...look }: MarkLook & { kind: MarkStyle }) {
  if (!isGlyph(kind)) return THEME_MARKS[kind](look);
  const glyph = glyphOf(kind);
  return (
    <G transform="translate(-1 -11.5) scale(2.1)">
      <Glyph kind={glyph} ink={look.ink} paper={look.paper} />
      {isJewel(glyph) && <Gleam />}
    </G>
  );
}
