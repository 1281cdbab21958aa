import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  GestureDetector,
  type GestureTouchEvent,
  usePanGesture,
} from 'react-native-gesture-handler';
import { changeSegment } from '@/editor/edits/segmentEdits';
import type { SketchSegment } from '@/model/records';
import { Canvas } from './Canvas';
import { LiveLine, type ShowStroke } from './LiveLine';
import { SketchTools, type Tool } from './SketchTools';
import {
  addPoint,
  addStroke,
  CANVAS_WIDTH,
  eraseAt,
  isDab,
  type LiveStroke,
  NO_STROKE,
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
  const { gesture, line } = useDrawing(blockId, seg, width, tool);
  const { board, paper } = useSketchFocus(seg.id);
  return (
    <View ref={board} style={styles.board}>
      <GestureDetector gesture={gesture}>
        <Canvas seg={seg} width={width} onWidth={onWidth} {...paper} collapsable={false}>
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
 * Follows one finger or pen. Until it leaves the paper, only the line behind it is rendered again; then that
 * line becomes part of the sketch.
 */
function useDrawing(blockId: string, seg: SketchSegment, width: number, tool: Tool) {
  const line = useRef<ShowStroke>(null);
  const stroke = useRef(NO_STROKE);
  const pointer = useRef<number>(null);

  const show = (next: LiveStroke) => {
    stroke.current = next;
    line.current?.(next);
  };

  const follow = ({ changedTouches }: GestureTouchEvent) => {
    const touch = changedTouches.find(({ id }) => id === pointer.current);
    if (!touch || width === 0) return;
    const scale = width / CANVAS_WIDTH;
    const point = pointAt(touch.x, touch.y, scale, seg.aspect);
    if (tool === 'eraser') changeSegment(blockId, seg, (sketch) => eraseAt(sketch, point));
    else show(addPoint(stroke.current, point, scale));
  };

  const end = () => {
    pointer.current = null;
    const { points } = stroke.current;
    if (tool === 'eraser' || points.length === 0) return;
    changeSegment(blockId, seg, (sketch) => addStroke(sketch, tool, points));
    show(NO_STROKE);
  };

  const gesture = usePanGesture({
    minDistance: 0,
    disableReanimated: true,
    onTouchesDown: (touches) => {
      if (pointer.current !== null && !isDab(stroke.current)) return;
      pointer.current = touches.changedTouches[0]?.id ?? null;
      show(NO_STROKE);
      follow(touches);
    },
    onTouchesMove: follow,
    onTouchesUp: ({ changedTouches }) => {
      if (changedTouches.some(({ id }) => id === pointer.current)) end();
    },
    onFinalize: end,
  });
  return { gesture, line };
}

const styles = StyleSheet.create({ board: { gap: 8 } });
