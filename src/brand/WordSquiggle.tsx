import { StyleSheet, View } from 'react-native';
import Svg, { G } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { BRAND } from '@/theme/palette';
import { usePassingAccent } from '@/theme/useTheme';
import { Hopping } from '@/ui/motion/Hopping';
import { BRAND_ART } from './art/brandArt';
import { wordFrame } from './art/wordFrame';
import type { SquiggleMood } from './tricks/squiggleMood';
import { useDecorations } from './tricks/useDecorations';
import { useSquiggleInk } from './useSquiggleInk';
import { useWornMark } from './useWornMark';

type WordSquiggleProps = {
  /** The size of one unit of the letters' coordinates, in points. */
  unit: number;
  /** How much longer the word is than the application's name, in units. */
  longer: number;
  accent?: string;
  hop: boolean;
  mood: SquiggleMood | null;
};

const { squiggle, squiggleStroke } = BRAND_ART.wordmark;
/** Extra space above and below the letters, so that decorations aren't clipped. */
const ROOM = 12;
/** A theme's mark is larger than the squiggle, and needs more space above, below and to the right. */
const MARK_ROOM = 32;
const MARK_WIDER = 40;

/** The squiggle after a word, with today's mood, or the theme's mark in its place. */
export function WordSquiggle({ unit, longer, accent = BRAND.blue, hop, mood }: WordSquiggleProps) {
  const plain = useSquiggleInk(usePassingAccent() ?? accent);
  const ink = mood?.color ?? plain;
  const worn = useWornMark();
  const mark = mood ? null : worn;
  const decoration = mood?.decoration;
  const wardrobe = useDecorations(decoration !== undefined);

  const room = mark ? MARK_ROOM : ROOM;
  const wider = longer + (mark ? MARK_WIDER : 0);
  const Layer = hop ? Hopping : View;
  return (
    <Layer style={[styles.squiggle, { top: -room * unit }]}>
      <Svg {...wordFrame(unit, { left: -longer, wider, room })}>
        {mark ? (
          <G transform="translate(572 77.44) scale(1.4)">{mark(squiggleStroke)}</G>
        ) : decoration === 'pi' && wardrobe ? (
          <wardrobe.PiSign ink={ink} />
        ) : (
          <PenStroke d={squiggle} stroke={ink} strokeWidth={squiggleStroke} />
        )}
        {decoration && wardrobe?.DECORATIONS[decoration]}
      </Svg>
    </Layer>
  );
}

const styles = StyleSheet.create({
  squiggle: { position: 'absolute', left: 0, pointerEvents: 'none' },
});
