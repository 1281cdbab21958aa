import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Nothing to do on a phone, whose screen reader finds what has come into sight. */
export const focusCard = (_note: ComponentRef<typeof View>): void => {};
