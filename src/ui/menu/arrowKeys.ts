import type { ViewProps } from 'react-native';

/** A phone has no arrow keys to move through a menu with. */
export const arrowKeys: ViewProps = {};
