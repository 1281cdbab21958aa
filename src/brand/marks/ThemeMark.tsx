import { G } from 'react-native-svg';
import { own } from '@/model/own';
import { Glyph } from '@/theme/marks/Glyph';
import type { GlyphKind } from '@/theme/marks/glyphs';
import { useDrawnMarks } from './drawnMarks';
import type { MarkLook } from './themeMarks';

/** The box that shows a whole mark: many reach beyond the wave that they stand for. */
export const MARK_BOX = { left: -4, top: -24, width: 84, height: 64 } as const;
export const MARK_VIEW = Object.values(MARK_BOX).join(' ');

const GLYPH = 'glyph:';
export const isGlyph = (kind: string): boolean => kind.startsWith(GLYPH);

/** What a theme draws in the place of the squiggle, to be placed in an `Svg`. */
export function ThemeMark({ kind, ...look }: MarkLook & { kind: string }) {
  const marks = useDrawnMarks(!isGlyph(kind));
  if (!isGlyph(kind)) return (marks && own(marks, kind)?.(look)) ?? null;
  return (
    <G transform="translate(2 -4.6) scale(1.75)">
      <Glyph kind={kind.slice(GLYPH.length) as GlyphKind} ink={look.ink} paper={look.paper} />
    </G>
  );
}
