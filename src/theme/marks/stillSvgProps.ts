import type { ComponentProps } from 'react';
import type Svg from 'react-native-svg';

export type StillSvgProps = Pick<
  ComponentProps<typeof Svg>,
  'width' | 'height' | 'viewBox' | 'preserveAspectRatio' | 'children'
> & {
  /** The same drawing stands in many places, in any size that its `viewBox` fits. */
  many?: boolean;
};
