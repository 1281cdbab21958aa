import type { ViewProps } from 'react-native';

export type RovingGroupProps = ViewProps & {
  /**
   * Shows what comes before (-1) or after (1) all that is there, such as the next month. The focus goes on
   * in it. Without this, the arrow keys lead round from the last one to the first.
   */
  onBeyond?: (way: -1 | 1) => void;
};

/**
 * Marks the item that the Tab key leads to as long as none is chosen. It also takes the focus when the group
 * replaces a control that was pressed by key, such as a button that leads back.
 */
export const FIRST_STOP = { dataSet: { firstStop: '' } };
