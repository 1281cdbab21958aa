import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Canvas } from '@/editor/segments/sketch/Canvas';
import { displayShape } from '@/model/notes/photoSizes';
import type { PhotoSegment, SketchSegment } from '@/model/records';
import { Picture } from '@/ui/photo/Picture';
import { usePhotoUri } from '@/ui/photo/usePhotoUri';

/** A photo on the card, or nothing when it isn't on this device. */
export function CardPhoto({ photo }: { photo: PhotoSegment }) {
  const uri = usePhotoUri(photo.file);
  return (
    uri && (
      <View style={[styles.photo, displayShape(photo)]}>
        <Picture uri={uri} fit="cover" />
      </View>
    )
  );
}

export function CardSketch({ sketch }: { sketch: SketchSegment }) {
  const [width, setWidth] = useState(0);
  return <Canvas seg={sketch} width={width} onWidth={setWidth} />;
}

const styles = StyleSheet.create({ photo: { borderRadius: 16, overflow: 'hidden' } });
