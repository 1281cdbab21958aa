import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { PlusAura } from './aura/PlusAura';
import { CrazyBackdrop } from './crazy/CrazyBackdrop';
import { GemAura } from './gem/GemAura';
import { RunsProvider, useSomebodyLooksOn } from './moving/useRuns';
import type { Size } from './size';

/** All that lies behind the notes in a theme with decorations. Crazy Style lets things move in it. */
export default function Backdrop({ crazy }: { crazy: boolean }) {
  const { gem } = useTheme();
  const [size, setSize] = useState<Size | null>(null);
  const runs = useSomebodyLooksOn();
  return (
    <View
      style={styles.layer}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      onLayout={({ nativeEvent: { layout } }) => setSize({ w: layout.width, h: layout.height })}
    >
      {size && (
        <RunsProvider value={runs}>
          {!gem && <PlusAura {...size} />}
          {crazy && <CrazyBackdrop {...size} />}
          {gem && <GemAura gem={gem} {...size} />}
        </RunsProvider>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
