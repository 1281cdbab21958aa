import type { ComponentProps } from 'react';
import { Path } from 'react-native-svg';

/** A line as a round pen draws it. */
export function PenStroke(props: ComponentProps<typeof Path>) {
  return <Path fill="none" strokeLinecap="round" strokeLinejoin="round" {...props} />;
}
