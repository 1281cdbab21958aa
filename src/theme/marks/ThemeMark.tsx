import { G } from 'react-native-svg';
import { own } from '@/model/own';
import { Glyph } from './Glyph';
import type { GlyphKind } from './glyphs';
import { type MarkLook, THEME_MARKS } from './themeMarks';

const GLYPH = 'glyph:';

/** What a theme draws in the place of the squiggle, to be placed in an `Svg` that shows a `MARK_BOX`. */
export function ThemeMark({ kind, ...look }: MarkLook & { kind: string }) {
  if (!kind.startsWith(GLYPH)) return own(THEME_MARKS, kind)?.(look) ?? null;
  return (
    <G transform="translate(2 -4.6) scale(1.75)">
      <Glyph kind={kind.slice(GLYPH.length) as GlyphKind} ink={look.ink} paper={look.paper} />
    </G>
  );
}
