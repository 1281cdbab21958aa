import { G, Path } from 'react-native-svg';
import { GLYPHS, type GlyphKind, type GlyphPart } from './glyphs';

type GlyphProps = {
  kind: GlyphKind;
  ink: string;
  /** The colour of the details inside. */
  paper: string;
  /** Draws only the outlines, without the details. */
  outline?: boolean;
  width?: number;
};

/** One of the small pictures of the themes, to be placed in an `Svg` with a box of 24 by 24. */
export function Glyph({ kind, ink, paper, outline = false, width = 1.6 }: GlyphProps) {
  const parts: readonly GlyphPart[] = GLYPHS[kind];
  return (
    <G strokeLinecap="round" strokeLinejoin="round">
      {parts.map(({ d, fill, paper: detail }) => {
        if (detail) {
          if (outline) return null;
          return (
            <Path
              key={d}
              d={d}
              stroke={paper}
              strokeWidth={width * 0.8}
              fill={fill ? paper : 'none'}
            />
          );
        }
        const solid = fill && !outline;
        return (
          <Path
            key={d}
            d={d}
            stroke={ink}
            // A hairline smooths the edge of a solid shape.
            strokeWidth={solid ? 0.6 : width}
            fill={solid ? ink : 'none'}
          />
        );
      })}
    </G>
  );
}
