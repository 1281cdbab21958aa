import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet } from 'react-native';
import Svg from 'react-native-svg';
import type { SketchInk } from '@/model/records';
import { PenStroke } from '@/theme/marks/PenStroke';
import { useInkColour } from './Canvas';
import { type LiveStroke, NO_STROKE, PEN_WIDTH } from './strokes';

export type ShowStroke = (stroke: LiveStroke) => void;

type LiveLineProps = { ref: Ref<ShowStroke>; ink: SketchInk; width: number; height: number };

/** The line behind the finger, over what was drawn before. */
export function LiveLine({ ref, ink, width, height }: LiveLineProps) {
  const [{ pieces }, show] = useState(NO_STROKE);
  useImperativeHandle(ref, () => show, []);
  const stroke = useInkColour()(ink);
  return (
    <Svg width={width} height={height} style={[StyleSheet.absoluteFill]}>
      {pieces.map((piece, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place.
        <PenStroke key={index} d={piece} stroke={stroke} strokeWidth={PEN_WIDTH} />
      ))}
    </Svg>
  );
}
