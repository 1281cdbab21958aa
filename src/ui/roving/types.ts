import type { ViewProps } from 'react-native';

export type RovingGroupProps = ViewProps & {
  /**
   * Shows what comes before (-1) or after (1) all that is there, such as the next month. The focus goes on
   * in it. Without this, the arrow keys lead round from the last one to the first.
   */
  onBeyond?: (way: -1 | 1) => void;
};

/** Marks the one that the Tab key leads to as long as none is chosen. */
export const FIRST_STOP = { dataSet: { firstStop: '' } };
