import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Gives the browser's own focus to the paper that is drawn on. */
export type FocusPaper = (paper: ComponentRef<typeof View> | null) => void;
