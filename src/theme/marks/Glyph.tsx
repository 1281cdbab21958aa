import { G, Path } from 'react-native-svg';
import { GLYPHS, type GlyphKind, type GlyphPart } from './glyphs';

type GlyphProps = {
  kind: GlyphKind;
  ink: string;
  /** The colour of the details inside. */
  paper: string;
  /** Draws only the outlines, without the details. */
  outline?: boolean;
  /** Draws everything in `ink`, also parts with a colour of their own. */
  plain?: boolean;
  width?: number;
};

/** One of the themes' small pictures. It belongs in an `Svg` whose `viewBox` is 24 by 24. */
export function Glyph({
  kind,
  ink,
  paper,
  outline = false,
  plain = false,
  width = 1.6,
}: GlyphProps) {
  const parts: readonly GlyphPart[] = GLYPHS[kind];
  return (
    <G strokeLinecap="round" strokeLinejoin="round">
      {parts.map(({ d, fill, paper: detail, colour }) => {
        if (outline && (detail || colour)) return null;
        const pen = detail ? paper : colour && !plain ? colour : ink;
        const solid = fill && !outline;
        // A hairline smooths the edge of a solid shape.
        const line = detail ? width * 0.8 : solid ? 0.6 : width;
        return <Path key={d} d={d} stroke={pen} strokeWidth={line} fill={solid ? pen : 'none'} />;
      })}
    </G>
  );
}
