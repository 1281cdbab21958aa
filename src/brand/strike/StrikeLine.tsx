import { type ComponentProps, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedProps, useSharedValue } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import type { Millis } from '@/model/records';
import { type StrikeShape, strikeShape } from '@/theme/marks/strikeShape';
import { move } from '@/ui/motion/motion';
import { SNAP } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { strikePath } from './strikePath';
import type { TextLine } from './textLinesProps';

type StrikeLineProps = {
  line: TextLine;
  /** A theme's `strike`; without one it is a plain stroke of the pen. */
  kind: string | undefined;
  color: string;
  drawsIn: boolean;
};

type PathProps = ComponentProps<typeof Path>;

/** How far it reaches beyond both ends of the line. */
const REACH = 3;
const HEIGHT = 12;

/** The strike through one line of a text. */
export function StrikeLine({ line, kind, color, drawsIn }: StrikeLineProps) {
  const width = line.width + 2 * REACH;
  const shape = (kind && strikeShape(kind, width)) || penStroke(width);
  const look: PathProps = {
    d: shape.d,
    fill: 'none',
    stroke: color,
    strokeWidth: shape.width,
    strokeOpacity: shape.opacity,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  };
  return (
    <Svg
      width={width}
      height={HEIGHT}
      aria-hidden
      style={[styles.band, { left: line.x - REACH, top: line.y + (line.height - HEIGHT) / 2 }]}
    >
      {drawsIn ? (
        <DrawnPath shape={shape} length={width * (isCurled(kind) ? 3.2 : 2)} look={look} />
      ) : (
        <Path {...look} />
      )}
    </Svg>
  );
}

const penStroke = (width: number): StrikeShape => ({
  d: strikePath(width),
  continuous: true,
  width: 2.2,
});

const AnimatedPath = Animated.createAnimatedComponent(Path);
const DRAW_MS: Millis = 280;

/** Whether a strike goes up and down so much that its path is far longer than the line is wide. */
const isCurled = (kind: string | undefined) => kind === 'loopy' || kind === 'zigzag';

type DrawnPathProps = { shape: StrikeShape; length: number; look: PathProps };

/** Grows from its start to its end; marks that stand apart appear together. */
function DrawnPath({ shape: { continuous, opacity = 1 }, length, look }: DrawnPathProps) {
  const reduced = useReducedMotion();
  const drawn = useSharedValue(reduced ? 1 : 0);
  useEffect(() => drawn.set(move(SNAP, 1, DRAW_MS)), [drawn]);

  const progress = useAnimatedProps(() => ({
    strokeDashoffset: continuous ? length * (1 - drawn.get()) : 0,
    strokeOpacity: continuous ? opacity : opacity * drawn.get(),
  }));
  return (
    <AnimatedPath
      {...look}
      strokeDasharray={continuous ? [length, length] : undefined}
      animatedProps={progress}
    />
  );
}

const styles = StyleSheet.create({ band: { position: 'absolute', pointerEvents: 'none' } });
