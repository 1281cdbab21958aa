import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Ellipse, G, Path } from 'react-native-svg';
import { CRYSTALS, type GeodeFind } from '@/model/play/geodes';
import { sparkle } from '@/theme/marks/markShapes';
import { OVERLAY } from '@/ui/overlay';
import { CutGem } from '../gems/CutGem';

type FindProps = { find: GeodeFind; split: SharedValue<number> };

/** What was inside the rock. It grows between the two halves. */
export function Find({ find, split }: FindProps) {
  const grown = useAnimatedStyle(() => ({
    // The spring swings around 1 at its end. Clamped, the find doesn't flicker with it.
    opacity: Math.min(1, 2 * split.get()),
    transform: [{ scale: 0.4 + 0.6 * split.get() }],
  }));
  return (
    <Animated.View style={[styles.find, grown]} aria-hidden>
      {find.kind === 'gem' ? <CutGem gem={find.gem} size={66} /> : <Crystals {...find} />}
    </Animated.View>
  );
}

/** The position of each crystal's tip, its width and its height. */
const SPIKES = [
  [48, 16, 10, 22],
  [30, 24, 8, 18],
  [66, 24, 8, 18],
  [38, 40, 7, 14],
  [58, 40, 7, 14],
  [48, 44, 6, 12],
] as const;

function Crystals({ crystal, shimmer }: Extract<GeodeFind, { kind: 'crystal' }>) {
  const { ink, glow } = CRYSTALS.find(({ id }) => id === crystal) ?? CRYSTALS[0];
  return (
    <Svg width={96} height={70}>
      <Ellipse cx={48} cy={35} rx={44} ry={32} fill="#3B302A" stroke="#7A6A5C" strokeWidth={3} />
      <Ellipse cx={48} cy={35} rx={32} ry={22} fill={glow} fillOpacity={0.5} />
      {SPIKES.map(([x, y, width, height]) => (
        <G key={`${x} ${y}`}>
          <Path
            d={`M${x} ${y}L${x + width / 2} ${y + height}H${x - width / 2}Z`}
            fill={ink}
            stroke={glow}
            strokeOpacity={0.95}
            strokeLinejoin="round"
          />
          {/* The lit side. */}
          <Path
            d={`M${x} ${y}L${x - width / 8} ${y + height}H${x - width / 2}Z`}
            fill={glow}
            fillOpacity={0.4}
          />
        </G>
      ))}
      {shimmer && (
        <>
          <Path d={sparkle([20, 19], 7)} fill="#FFFFFF" />
          <Path d={sparkle([78, 51.5], 5.5)} fill="#FFFFFF" />
        </>
      )}
    </Svg>
  );
}

const styles = StyleSheet.create({
  find: OVERLAY,
});
