import { Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';
import { Glyph } from './Glyph';
import { type GlyphKind, isJewel, untickedOpacity } from './glyphs';
import { sparkle } from './markShapes';

/** What all check boxes of decorated themes are drawn from. */
export type CheckLook = {
  done: boolean;
  /** Fills a ticked box. */
  fill: string;
  /** Drawn on the fill. */
  ink: string;
  /** Outlines an unticked box. */
  ring: string;
};

/** A glyph as a check box: faint until it is ticked. */
export function GlyphCheck({ kind, done, fill, ink, ring }: CheckLook & { kind: GlyphKind }) {
  if (isJewel(kind)) return <JewelCheck kind={kind} done={done} fill={fill} ring={ring} />;
  return (
    <G opacity={done ? 1 : untickedOpacity(kind)}>
      <Glyph
        kind={kind}
        ink={done ? fill : ring}
        paper={done ? ink : 'transparent'}
        plain={!done}
      />
    </G>
  );
}

/** A glint on a cut stone. */
export const Gleam = () => <Path d={sparkle([6.4, 7], 3.4)} fill="#FFFFFF" />;

type JewelCheckProps = Omit<CheckLook, 'ink'> & { kind: GlyphKind };

/** When ticked, it is set in gold and lit from the upper left. */
function JewelCheck({ kind, done, fill, ring }: JewelCheckProps) {
  if (!done) {
    return (
      <G opacity={untickedOpacity(kind)}>
        <Glyph kind={kind} ink={ring} paper="transparent" outline width={1.3} />
      </G>
    );
  }
  return (
    <>
      <Defs>
        <LinearGradient id="light" x1="15%" y1="0%" x2="85%" y2="100%">
          <Stop offset="0" stopColor="#FFFFFF" stopOpacity={0.95} />
          <Stop offset="0.35" stopColor={fill} />
          <Stop offset="1" stopColor={fill} stopOpacity={0.55} />
        </LinearGradient>
      </Defs>
      <Glyph kind={kind} ink="url(#light)" paper="rgba(255,255,255,0.55)" width={0.8} />
      <Glyph kind={kind} ink="#E9C868" paper="transparent" outline width={0.9} />
      <Gleam />
    </>
  );
}
