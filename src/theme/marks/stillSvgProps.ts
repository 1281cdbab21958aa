import type { ComponentProps } from 'react';
import type Svg from 'react-native-svg';

export type StillSvgProps = Pick<
  ComponentProps<typeof Svg>,
  'width' | 'height' | 'viewBox' | 'preserveAspectRatio' | 'children'
> & {
  /** For a drawing that occurs in many places. Its size must have the proportions of its `viewBox`. */
  many?: boolean;
};
