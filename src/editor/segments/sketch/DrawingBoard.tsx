import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { changeSegment } from '@/editor/edits/segmentEdits';
import type { SketchSegment } from '@/model/records';
import { Canvas } from './Canvas';
import { LiveLine, type ShowStroke } from './LiveLine';
import { SketchTools, type Tool } from './SketchTools';
import { addPoint, addStroke, CANVAS_WIDTH, eraseAt, NO_STROKE, pointAt } from './strokes';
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
  const { gesture, line } = useDrawing(blockId, seg, width, tool);
  const { board, paper } = useSketchFocus(seg.id);
  return (
    <View ref={board} style={styles.board}>
      <GestureDetector gesture={gesture}>
        <Canvas {...{ seg, width, onWidth }} {...paper} collapsable={false}>
          {tool !== 'eraser' && (
            <LiveLine ref={line} ink={tool} width={width} height={width * seg.aspect} />
          )}
        </Canvas>
      </GestureDetector>
      <SketchTools blockId={blockId} seg={seg} tool={tool} onChoose={setTool} />
    </View>
  );
}

/**
 * Follows the finger. Until it leaves the paper, only the line behind it is drawn anew; then that line
 * becomes part of the sketch.
 */
function useDrawing(blockId: string, seg: SketchSegment, width: number, tool: Tool) {
  const line = useRef<ShowStroke>(null);
  const stroke = useRef(NO_STROKE);

  const follow = ({ x, y }: { x: number; y: number }) => {
    if (width === 0) return;
    const scale = width / CANVAS_WIDTH;
    const point = pointAt(x, y, scale, seg.aspect);
    if (tool === 'eraser') {
      changeSegment(blockId, seg, (sketch) => eraseAt(sketch, point));
      return;
    }
    stroke.current = addPoint(stroke.current, point, scale);
    line.current?.(stroke.current);
  };

  const gesture = usePanGesture({
    minDistance: 0,
    disableReanimated: true,
    onBegin: follow,
    onUpdate: follow,
    onFinalize: () => {
      const { points } = stroke.current;
      if (tool === 'eraser' || points.length === 0) return;
      changeSegment(blockId, seg, (sketch) => addStroke(sketch, tool, points));
      stroke.current = NO_STROKE;
      line.current?.(NO_STROKE);
    },
  });
  return { gesture, line };
}

const styles = StyleSheet.create({ board: { gap: 8 } });
