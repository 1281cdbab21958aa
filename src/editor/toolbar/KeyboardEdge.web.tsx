import { View } from 'react-native';
import { useUI } from '@/state/useUI';
import type { KeyboardEdgeProps } from './keyboardEdgeProps';

export function KeyboardEdge({ gap, children }: KeyboardEdgeProps) {
  const keyboard = useUI((ui) => ui.keyboardHeight);
  return (
    <View
      style={{ position: 'absolute', left: 0, right: 0, bottom: keyboard + gap }}
      pointerEvents="box-none"
    >
      {children}
    </View>
  );
}
