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

/** The path of the small squiggle, in a box of 26 by 11. */
export const SQUIGGLE_WAVES =
  'M2.5 6.5C4.8 3.8 7.2 3.8 9.5 6.5C11.8 9.2 14.2 9.2 16.5 6.5C18.8 3.8 21.2 3.8 23.5 6.5';

/** The squiggle within a text, or the theme's mark in its place. */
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

/** The size of a theme's mark here, as a part of its drawing's. */
const MARK_SCALE = 0.231;

/** A theme's mark. It is larger than the squiggle, but takes up the same space in the text. */
const MiniMark = ({ children }: { children: ReactNode }) => (
  <View style={styles.mark}>
    <Svg
      width={MARK_BOX.width * MARK_SCALE}
      height={MARK_BOX.height * MARK_SCALE}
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
    // The same distance from the text as the squiggle's.
    left: MARK_BOX.left * MARK_SCALE + 1.3,
    // Aligns the mark's wave with the middle of the squiggle.
    top: MINI_SQUIGGLE.height / 2 + (MARK_BOX.top - 16) * MARK_SCALE,
  },
});
