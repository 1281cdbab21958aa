import { useRef } from 'react';
import type { TextLayoutEvent } from 'react-native';
import { offsetAtPoint } from './offsetAtPoint';
import type { UseTapOffset } from './types';

export const useTapOffset: UseTapOffset = () => {
  const lines = useRef<TextLayoutEvent['nativeEvent']['lines']>([]);
  return {
    onTextLayout: ({ nativeEvent }) => {
      lines.current = nativeEvent.lines;
    },
    offsetOf: ({ nativeEvent }) =>
      offsetAtPoint(lines.current, nativeEvent.locationX, nativeEvent.locationY),
  };
};
