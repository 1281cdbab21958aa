import { StyleSheet } from 'react-native';
import Animated, { css, cubicBezier } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import type { Millis } from '@/model/records';
import { type StrikeShape, type StrikeStyle, strikeShape } from '@/theme/marks/strikeShape';
import { SNAP } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { strikePath } from './strikePath';
import type { TextLine } from './textLinesProps';

type StrikeLineProps = {
  line: TextLine;
  /** The theme’s style; undefined for the default one. */
  kind: StrikeStyle | undefined;
  color: string;
  drawsIn: boolean;
};

/** The distance by which it extends beyond both ends of the line. */
const REACH = 3;
const HEIGHT = 12;

/** The strike through one line of a text. */
export function StrikeLine({ line, kind, color, drawsIn }: StrikeLineProps) {
  const reduced = useReducedMotion();
  const width = line.width + 2 * REACH;
  const shape = kind ? strikeShape(kind, width) : penStroke(width);
  const place = { left: line.x - REACH, top: line.y + (line.height - HEIGHT) / 2 };
  const isStill = !drawsIn || reduced;
  const stroke = (
    <Svg
      width={width}
      height={HEIGHT}
      aria-hidden
      style={isStill ? [styles.band, place] : undefined}
    >
      <Path
        d={shape.d}
        fill="none"
        stroke={color}
        strokeWidth={shape.width}
        strokeOpacity={shape.opacity}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
  if (isStill) return stroke;
  return (
    <Animated.View
      style={[
        styles.band,
        place,
        styles.window,
        shape.continuous ? animations.window : animations.fade,
      ]}
    >
      <Animated.View style={shape.continuous && animations.stroke}>{stroke}</Animated.View>
    </Animated.View>
  );
}

const penStroke = (width: number): StrikeShape => ({
  d: strikePath(width),
  continuous: true,
  width: 2.2,
});

const DRAW_MS: Millis = 280;

const slide = (from: `${number}%`) =>
  css.keyframes({
    from: { transform: [{ translateX: from }] },
    to: { transform: [{ translateX: '0%' }] },
  });
const drawing = {
  animationDuration: DRAW_MS,
  animationTimingFunction: cubicBezier(...SNAP.bezier),
  animationFillMode: 'backwards',
} as const;

/**
 * Reveals a continuous stroke from its start to its end: a clipping view slides in, and the stroke inside
 * slides the other way, so that it seems to stay in place and is rendered only once. A stroke of separate
 * marks fades in.
 */
const animations = css.create({
  window: { animationName: slide('-100%'), ...drawing },
  stroke: { animationName: slide('100%'), ...drawing },
  fade: { animationName: css.keyframes({ from: { opacity: 0 }, to: { opacity: 1 } }), ...drawing },
});

const styles = StyleSheet.create({
  band: { position: 'absolute', pointerEvents: 'none' },
  window: { overflow: 'hidden' },
});
