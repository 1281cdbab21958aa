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
  /** Of one unit of the letters' space. */
  unit: number;
  /** How much longer the word is than the application's name. */
  longer: number;
  accent?: string;
  hop: boolean;
  mood: SquiggleMood | null;
};

const { squiggle, squiggleStroke } = BRAND_ART.wordmark;
/** So that the drawing doesn't cut off what reaches above and below the letters. */
const ROOM = 12;
/** A theme's mark is larger than the squiggle, and reaches further to the right. */
const MARK_ROOM = 32;
const MARK_WIDER = 40;

/** What stands after a word: the squiggle as it feels today, or the worn theme's mark. */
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
