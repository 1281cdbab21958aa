import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Calls `look` whenever a column has scrolled, until the returned function is called. */
export type OnScrolled = (look: () => void) => () => void;

/**
 * Tells the listener whether a view is on the screen or near it, now and at each change, until the returned
 * function is called.
 */
export type WatchNear = (
  view: ComponentRef<typeof View>,
  /** From the view's scrolling column. */
  onScrolled: OnScrolled,
  listener: (near: boolean) => void,
  /** The distance that still counts as near, in screens. */
  reach: number,
) => () => void;
