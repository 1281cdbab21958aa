import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Lets the keyboard go on with the first thing in a view that can be opened. */
export type GoOnIn = (view: ComponentRef<typeof View> | null) => void;
