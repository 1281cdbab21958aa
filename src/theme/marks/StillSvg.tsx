import Svg from 'react-native-svg';
import type { StillSvgProps } from './stillSvgProps';

/**
 * A drawing that nothing in it changes by itself, and that assistive technology passes over. It may hold
 * shapes of `react-native-svg` and components made of them, but none with a hook.
 */
export const StillSvg = ({ many: _, ...drawing }: StillSvgProps) => (
  <Svg {...drawing} aria-hidden />
);
