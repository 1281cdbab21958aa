import { StillSvg } from '@/theme/marks/StillSvg';
import { type Shape, Shapes } from '../art/Shapes';

type DrawingProps = {
  of: readonly Shape[];
  /** The view box. */
  box: readonly [left: number, top: number, width: number, height: number];
  width: number;
};

/** A drawing, `width` wide. */
export const Drawing = ({ of, box, width }: DrawingProps) => (
  <StillSvg width={width} height={(width * box[3]) / box[2]} viewBox={box.join(' ')}>
    <Shapes of={of} />
  </StillSvg>
);
