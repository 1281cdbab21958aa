import { Image, StyleSheet } from 'react-native';
import type { PictureProps } from './pictureProps';

/** The picture alone, as large as what it lies in. */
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
