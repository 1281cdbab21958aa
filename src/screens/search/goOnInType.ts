import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Focuses the first button in a view, so that the keyboard goes on from there. */
export type GoOnIn = (view: ComponentRef<typeof View> | null) => void;
