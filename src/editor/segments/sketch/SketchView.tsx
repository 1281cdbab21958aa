import { useState } from 'react';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { focusKeys } from '@/model/notes/focusKeys';
import type { SketchSegment } from '@/model/records';
import { Canvas } from './Canvas';
import { DrawingBoard } from './DrawingBoard';

/** Something drawn by hand. */
export function SketchView({ seg, editing, ...view }: SegmentViewProps<SketchSegment>) {
  const { block, startEdit, a11y } = view;
  const [width, setWidth] = useState(0);
  const paper = { seg, width, onWidth: setWidth };
  if (editing) return <DrawingBoard blockId={block.id} {...paper} />;
  const { length } = seg.strokes;
  return (
    <TapToWrite
      a11y={a11y}
      role="img"
      label={length > 0 ? `Sketch, ${length} strokes` : 'Empty sketch'}
      onTap={() => startEdit(focusKeys.sketch(seg.id))}
    >
      <Canvas {...paper} />
    </TapToWrite>
  );
}
