import { type ReactNode, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

type SteadyProps = {
  /** So many lines of this height have room from the start. */
  lines: number;
  lineHeight: number;
  children: ReactNode;
};

/**
 * Gives a text that changes the room of the longest it has shown so far. Otherwise the game below would
 * move away from under the finger with each of them.
 */
export function Steady({ lines, lineHeight, children }: SteadyProps) {
  const { width, fontScale } = useWindowDimensions();
  const [tallest, setTallest] = useState({ width, height: 0 });
  const known = tallest.width === width ? tallest.height : 0;
  return (
    <View style={{ minHeight: Math.max(known, lines * lineHeight * fontScale) }}>
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          if (layout.height > known) setTallest({ width, height: layout.height });
        }}
      >
        {children}
      </View>
    </View>
  );
}
