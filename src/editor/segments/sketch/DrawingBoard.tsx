import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Svg from 'react-native-svg';
import { PenStroke } from '@/brand/PenStroke';
import { changeSegment } from '@/editor/edits/operations';
import type { SketchSegment } from '@/model/records';
import { Canvas, useInkColour } from './Canvas';
import { SketchTools, type Tool } from './SketchTools';
import {
  addPoint,
  addStroke,
  CANVAS_WIDTH,
  eraseAt,
  type LiveStroke,
  NO_STROKE,
  PEN_WIDTH,
  pointAt,
} from './strokes';
import { useSketchFocus } from './useSketchFocus';

type DrawingBoardProps = {
  blockId: string;
  seg: SketchSegment;
  width: number;
  onWidth(width: number): void;
};

/** The paper of a sketch while it can be drawn on, and the tools for it. */
export function DrawingBoard({ blockId, seg, width, onWidth }: DrawingBoardProps) {
  const [tool, setTool] = useState<Tool>('charcoal');
  const { stroke, gesture } = useDrawing(blockId, seg, width, tool);
  const inkColour = useInkColour();
  return (
    <View style={styles.board}>
      <GestureDetector gesture={gesture}>
        <Canvas {...{ seg, width, onWidth }} {...useSketchFocus(seg.id)} collapsable={false}>
          {tool !== 'eraser' && stroke.pieces.length > 0 && (
            <Svg width={width} height={width * seg.aspect} style={[StyleSheet.absoluteFill]}>
              {stroke.pieces.map((piece, index) => (
                <PenStroke
                  // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place.
                  key={index}
                  d={piece}
                  stroke={inkColour(tool)}
                  strokeWidth={PEN_WIDTH}
                />
              ))}
            </Svg>
          )}
        </Canvas>
      </GestureDetector>
      <SketchTools blockId={blockId} seg={seg} tool={tool} onChoose={setTool} />
    </View>
  );
}

/** Follows the finger. What it has drawn becomes part of the sketch when it leaves the paper. */
function useDrawing(blockId: string, seg: SketchSegment, width: number, tool: Tool) {
  // A finger may be lifted before its last points are on screen.
  const latest = useRef(NO_STROKE);
  const [stroke, setStroke] = useState(NO_STROKE);
  const show = (next: LiveStroke) => {
    latest.current = next;
    setStroke(next);
  };

  const follow = ({ x, y }: { x: number; y: number }) => {
    if (width === 0) return;
    const scale = width / CANVAS_WIDTH;
    const point = pointAt(x, y, scale, seg.aspect);
    if (tool === 'eraser') changeSegment(blockId, seg, (sketch) => eraseAt(sketch, point));
    else show(addPoint(latest.current, point, scale));
  };

  const gesture = usePanGesture({
    minDistance: 0,
    disableReanimated: true,
    onBegin: follow,
    onUpdate: follow,
    onFinalize: () => {
      const { points } = latest.current;
      if (points.length === 0 || tool === 'eraser') return;
      changeSegment(blockId, seg, (sketch) => addStroke(sketch, tool, points));
      show(NO_STROKE);
    },
  });
  return { stroke, gesture };
}

const styles = StyleSheet.create({ board: { gap: 8 } });
