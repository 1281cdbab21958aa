import { StyleSheet, Text } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { BRAND_FONT } from '@/theme/fonts';
import { PenStroke } from '@/theme/marks/PenStroke';
import { OVERLAY } from '@/ui/overlay';
import { Target } from '@/ui/Target';

type HoleProps = {
  /** Whether the squiggle looks out of this hole. */
  isUp: boolean;
  /** Each increase shows a hit. */
  hits: number;
  /** The key that hits this hole, shown to users who play with the keyboard. */
  digit: number | null;
  onHit: () => void;
};

export const Hole = ({ isUp, hits, digit, onHit }: HoleProps) => (
  <Target
    isUrgent
    aria-label={isUp ? 'Squiggle! Whack it' : 'Empty hole'}
    style={styles.hole}
    onTap={onHit}
  >
    {digit !== null && <Text style={styles.digit}>{digit}</Text>}
    {isUp && (
      <Animated.View style={animations.up}>
        <Svg width={52} height={36} aria-hidden>
          <PenStroke d="M6 24C12 12 18 12 26 22S40 32 46 20" stroke="#22D3EE" strokeWidth={8} />
          <Circle cx={20} cy={10} r={5} fill="#FFFFFF" />
          <Circle cx={32} cy={10} r={5} fill="#FFFFFF" />
          <Circle cx={21} cy={11} r={2.4} fill="#1B0B3A" />
          <Circle cx={31} cy={11} r={2.4} fill="#1B0B3A" />
        </Svg>
      </Animated.View>
    )}
    {hits > 0 && (
      <Animated.View key={hits} style={[styles.hit, animations.hit]}>
        <Text style={styles.plus}>+1</Text>
      </Animated.View>
    )}
  </Target>
);

const COME_UP = css.keyframes({
  '0%': { transform: [{ translateY: 34 }, { scaleY: 0.7 }] },
  '60%': { transform: [{ translateY: -4 }, { scaleY: 1.1 }] },
  '100%': { transform: [{ translateY: 0 }, { scaleY: 1 }] },
});
const FLY_OFF = css.keyframes({
  '0%': { opacity: 1, transform: [{ translateY: 4 }, { scale: 0.7 }] },
  '30%': { opacity: 1, transform: [{ translateY: -4 }, { scale: 1.3 }] },
  '100%': { opacity: 0, transform: [{ translateY: -20 }, { scale: 1 }] },
});

const animations = css.create({
  up: {
    animationName: COME_UP,
    animationDuration: 160,
    animationTimingFunction: 'ease-out',
    animationFillMode: 'backwards',
  },
  hit: {
    animationName: FLY_OFF,
    animationDuration: 500,
    animationFillMode: 'both',
  },
});

const styles = StyleSheet.create({
  hole: {
    width: '31.5%',
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 22,
    overflow: 'hidden',
    borderColor: '#7C3AED',
    backgroundColor: '#0D0420',
  },
  hit: OVERLAY,
  plus: { fontFamily: BRAND_FONT.semibold, fontSize: 16, lineHeight: 22, color: '#FDE047' },
  digit: {
    position: 'absolute',
    left: 10,
    fontFamily: BRAND_FONT.regular,
    fontSize: 11,
    lineHeight: 16,
    color: '#A5B4FC',
  },
});
