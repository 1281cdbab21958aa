import { type ComponentRef, memo, type ReactNode, type Ref } from 'react';
import { type LayoutChangeEvent, StyleSheet, View, type ViewProps } from 'react-native';
import Svg from 'react-native-svg';
import type { SketchInk, SketchSegment, SketchStroke } from '@/model/records';
import { PenStroke } from '@/theme/marks/PenStroke';
import { useTheme } from '@/theme/useTheme';
import { CANVAS_WIDTH, strokePath } from './strokes';

type CanvasProps = ViewProps & {
  ref?: Ref<ComponentRef<typeof View>>;
  seg: SketchSegment;
  /** How wide it was laid out; 0 until that is known. */
  width: number;
  onWidth(width: number): void;
  /** What is drawn just now. */
  children?: ReactNode;
};

/** Until the canvas knows its width. */
const FIRST_HEIGHT = 180;

/** The dotted paper of a sketch, with what was drawn on it. */
export function Canvas({ seg, width, onWidth, children, ...view }: CanvasProps) {
  const { colors } = useTheme();
  const height = width * seg.aspect || FIRST_HEIGHT;
  const measure = ({ nativeEvent }: LayoutChangeEvent) => onWidth(nativeEvent.layout.width);
  const look = { height, borderColor: colors.divider, backgroundColor: colors.background };
  return (
    <View {...view} style={[styles.canvas, look]} onLayout={measure}>
      {width > 0 && <Strokes strokes={seg.strokes} width={width} height={height} />}
      {children}
    </View>
  );
}

type StrokesProps = { strokes: readonly SketchStroke[]; width: number; height: number };

/** Memoised, so that it doesn't re-render while a finger draws the next stroke. */
const Strokes = memo(function Strokes({ strokes, width, height }: StrokesProps) {
  const { colors } = useTheme();
  const inkColour = useInkColour();
  return (
    <Svg width={width} height={height} style={[StyleSheet.absoluteFill]}>
      <PenStroke d={dots(width, height)} stroke={colors.divider} strokeWidth={2} />
      {strokes.map((stroke, index) => (
        <PenStroke
          // biome-ignore lint/suspicious/noArrayIndexKey: a stroke is nothing but its place.
          key={index}
          d={strokePath(stroke.points, width / CANVAS_WIDTH)}
          stroke={inkColour(stroke.ink)}
          strokeWidth={stroke.width}
        />
      ))}
    </Svg>
  );
});

const GRID = 24;

/** All dots of the paper in one path: lines too short to be seen as such. */
function dots(width: number, height: number): string {
  let path = '';
  for (let x = GRID / 2; x + GRID / 2 <= width; x += GRID) {
    for (let y = GRID / 2; y + GRID / 2 <= height; y += GRID) path += `M${x} ${y}h.01`;
  }
  return path;
}

/** An ink has the colour that the worn theme gives it. */
export function useInkColour() {
  const { colors } = useTheme();
  const inks = { charcoal: colors.text, blue: colors.accent, red: colors.destructive };
  return (ink: SketchInk) => inks[ink];
}

const styles = StyleSheet.create({
  canvas: { borderWidth: StyleSheet.hairlineWidth, borderRadius: 12, overflow: 'hidden' },
});
