import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** A phone's screen reader finds its own way to what has come into sight. */
export const focusCard = (_note: ComponentRef<typeof View>): void => {};
