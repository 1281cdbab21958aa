import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { CrazyBackdrop } from './crazy/CrazyBackdrop';
import { inGem } from './gem/inGems';
import { createRunStore, RunContext } from './moving/runs';
import { SomebodyLooksOn } from './moving/SomebodyLooksOn';
import { StillBackdrop } from './StillBackdrop';

export { FadedEdge } from './FadedEdge';

type BackdropProps = {
  crazy: boolean;
  /** How high it is at most: bars that come and go move nothing in it. */
  h: number;
};

/** All that lies behind the notes in a theme with decorations. Crazy Style lets things move in it. */
export function Backdrop({ crazy, h }: BackdropProps) {
  const { gem } = useTheme();
  const [w, setWidth] = useState(0);
  const size = { w, h };
  const [runs] = useState(createRunStore);
  const InGem = inGem(gem);
  return (
    <View
      style={styles.layer}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}
    >
      <SomebodyLooksOn store={runs} />
      {w > 0 && (
        <RunContext value={runs}>
          <StillBackdrop {...size} crazy={crazy} />
          {crazy && <CrazyBackdrop {...size} />}
          {InGem && <InGem {...size} />}
        </RunContext>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
