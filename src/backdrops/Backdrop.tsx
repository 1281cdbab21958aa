import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { CrazyBackdrop } from './crazy/CrazyBackdrop';
import { inGem } from './gem/inGems';
import { createRunStore, RunContext } from './moving/runs';
import { useSomebodyLooksOn } from './moving/useSomebodyLooksOn';
import { StillBackdrop } from './StillBackdrop';
import type { Size } from './size';

export { FadedEdge } from './FadedEdge';

/** All that lies behind the notes in a theme with decorations. Crazy Style lets things move in it. */
export function Backdrop({ crazy }: { crazy: boolean }) {
  const { gem } = useTheme();
  const [size, setSize] = useState<Size | null>(null);
  const [runs] = useState(createRunStore);
  useSomebodyLooksOn(runs);
  const InGem = inGem(gem);
  return (
    <View
      style={styles.layer}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      onLayout={({ nativeEvent: { layout } }) => setSize({ w: layout.width, h: layout.height })}
    >
      {size && (
        <RunContext value={runs}>
          <StillBackdrop {...size} />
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
