import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import { BRAND } from '@/theme/palette';
import { Hopping } from '@/ui/motion/Hopping';
import { MARK_BOX, MARK_VIEW, ThemeMark } from './marks/ThemeMark';
import { useWornMark, type WornMark } from './marks/useWornMark';
import { PenStroke } from './PenStroke';
import { useSquiggleInk } from './useSquiggleInk';

type MiniSquiggleProps = { color?: string; hop?: boolean };

export const MINI_SQUIGGLE = { width: 13.5, height: 5.7 } as const;

const WAVES =
  'M2.5 6.5C4.8 3.8 7.2 3.8 9.5 6.5C11.8 9.2 14.2 9.2 16.5 6.5C18.8 3.8 21.2 3.8 23.5 6.5';

/** The squiggle as it goes along with a text. */
export function MiniSquiggle({ color = BRAND.blue, hop = true }: MiniSquiggleProps) {
  const ink = useSquiggleInk(color);
  const mark = useWornMark();
  const drawing = mark ? (
    <MiniMark {...mark} ink={ink === BRAND.blue ? mark.ink : ink} />
  ) : (
    <Svg {...MINI_SQUIGGLE} viewBox="0 0 26 11" aria-hidden>
      <PenStroke d={WAVES} stroke={ink} strokeWidth={2.8} />
    </Svg>
  );
  return hop ? (
    <Hopping height={2.5} style={MINI_SQUIGGLE}>
      {drawing}
    </Hopping>
  ) : (
    <View style={MINI_SQUIGGLE}>{drawing}</View>
  );
}

const UNIT = 0.231;

/** Larger than the squiggle, in whose room it stands. */
const MiniMark = (mark: WornMark) => (
  <View style={styles.mark}>
    <Svg
      width={MARK_BOX.width * UNIT}
      height={MARK_BOX.height * UNIT}
      viewBox={MARK_VIEW}
      aria-hidden
    >
      <ThemeMark {...mark} sw={8.5} />
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    left: MARK_BOX.left * UNIT,
    // The wave's axis lies at half the squiggle's height.
    top: MINI_SQUIGGLE.height / 2 + (MARK_BOX.top - 16) * UNIT,
  },
});
