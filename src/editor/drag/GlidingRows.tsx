import { glideLayout, rowOut } from '@/ui/motion/motion';
import type { GlidingRowsProps } from './glidingRowsProps';

/** On a phone, each row animates how it leaves and moves. */
export const GlidingRows = (_props: GlidingRowsProps) => null;

/** The props for that: <Animated.View {...glidingRow(reduced)} /> */
export const glidingRow = (reduced: boolean, crumples = false) => ({
  exiting: rowOut(reduced, crumples),
  layout: glideLayout(reduced),
});
