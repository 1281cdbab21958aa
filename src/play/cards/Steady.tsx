import { type ReactNode, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

type SteadyProps = {
  /** How many lines of `lineHeight` to reserve from the start. */
  lines: number;
  lineHeight: number;
  children: ReactNode;
};

/**
 * Keeps a changing text as high as its longest version so far. Otherwise the game below would move under the user's
 * finger with each change.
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
