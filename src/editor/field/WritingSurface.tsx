import { View } from 'react-native';
import type { WritingSurfaceProps } from './writingSurfaceProps';

export function WritingSurface({ active: _active, noteId: _noteId, ...view }: WritingSurfaceProps) {
  return <View {...view} />;
}
