import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Calls `look` whenever a column has scrolled, until the returned function is called. */
export type OnScrolled = (look: () => void) => () => void;

/**
 * Tells whether a view is on the screen or close to it: now, and at each change, until the returned
 * function is called.
 */
export type WatchNear = (
  view: ComponentRef<typeof View>,
  /** Of the column it lies in. */
  onScrolled: OnScrolled,
  listener: (near: boolean) => void,
  /** How many screens away is still close. */
  reach: number,
) => () => void;
