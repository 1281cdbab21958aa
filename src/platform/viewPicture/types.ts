import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** Renders a view to a PNG file. Fails if that isn't possible. */
export type PictureOf = (view: ComponentRef<typeof View>) => Promise<Uint8Array>;
