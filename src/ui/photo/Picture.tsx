import { Image, StyleSheet } from 'react-native';
import type { PictureProps } from './pictureProps';

/** An image that fills its parent. */
export function Picture({ uri, fit }: PictureProps) {
  return (
    <Image
      source={{ uri }}
      resizeMode={fit}
      fadeDuration={120}
      style={StyleSheet.absoluteFill}
      aria-hidden
    />
  );
}
