import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { BRAND } from '@/theme/palette';
import { Hopping } from '@/ui/motion/Hopping';
import { useSquiggleInk } from './useSquiggleInk';
import { MARK_BOX, MARK_VIEW, useWornMark } from './useWornMark';

type MiniSquiggleProps = { color?: string; hop?: boolean };

export const MINI_SQUIGGLE = { width: 13.5, height: 5.7 } as const;

/** In a box of 26 by 11. */
export const SQUIGGLE_WAVES =
  'M2.5 6.5C4.8 3.8 7.2 3.8 9.5 6.5C11.8 9.2 14.2 9.2 16.5 6.5C18.8 3.8 21.2 3.8 23.5 6.5';

/** The squiggle as it goes along with a text. */
export function MiniSquiggle({ color = BRAND.blue, hop = true }: MiniSquiggleProps) {
  const ink = useSquiggleInk(color);
  const mark = useWornMark();
  const drawing = mark ? (
    <MiniMark>{mark(8.5, ink === BRAND.blue ? undefined : ink)}</MiniMark>
  ) : (
    <Svg {...MINI_SQUIGGLE} viewBox="0 0 26 11" aria-hidden>
      <PenStroke d={SQUIGGLE_WAVES} stroke={ink} strokeWidth={2.8} />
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
const MiniMark = ({ children }: { children: ReactNode }) => (
  <View style={styles.mark}>
    <Svg
      width={MARK_BOX.width * UNIT}
      height={MARK_BOX.height * UNIT}
      viewBox={MARK_VIEW}
      aria-hidden
    >
      {children}
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    // As far from the text before it as the squiggle begins.
    left: MARK_BOX.left * UNIT + 1.3,
    // The wave's axis lies at half the squiggle's height.
    top: MINI_SQUIGGLE.height / 2 + (MARK_BOX.top - 16) * UNIT,
  },
});
