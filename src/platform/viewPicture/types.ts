import type { ComponentRef } from 'react';
import type { View } from 'react-native';

/** What a view shows, as the content of a PNG file. Fails where no picture can be made. */
export type PictureOf = (view: ComponentRef<typeof View>) => Promise<Uint8Array>;
