import type { GlidingRowsProps } from './glidingRowsProps';

/** On a phone each row glides by itself. */
export const ROWS_GLIDE_ALONE = true;

export const GlidingRows = (_props: GlidingRowsProps) => null;
