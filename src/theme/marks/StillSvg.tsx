import Svg from 'react-native-svg';
import type { StillSvgProps } from './stillSvgProps';

/**
 * A static drawing, hidden from assistive technology. Its children may be shapes of `react-native-svg` and
 * components made of them, but no component with a hook: the browser's version calls them as functions.
 */
export const StillSvg = ({ many: _, ...drawing }: StillSvgProps) => (
  <Svg {...drawing} aria-hidden />
);
