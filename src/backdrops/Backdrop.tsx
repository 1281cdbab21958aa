import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { CrazyBackdrop } from './crazy/CrazyBackdrop';
import { gemAnimation } from './gem/gemAnimation';
import { RunWhileWatched } from './moving/RunWhileWatched';
import { createRunStore, RunContext } from './moving/runs';
import { StillBackdrop } from './StillBackdrop';

export { FadedEdge } from './FadedEdge';

type BackdropProps = {
  crazy: boolean;
  /** The window's height, not the view's own: so nothing moves when a bar appears or goes. */
  h: number;
};

/** Everything behind the notes in a theme with decorations. Only Crazy Style and gems have animations. */
export function Backdrop({ crazy, h }: BackdropProps) {
  const { gem } = useTheme();
  const [w, setWidth] = useState(0);
  const size = { w, h };
  const [runs] = useState(createRunStore);
  const GemAnimation = gemAnimation(gem);
  return (
    <View
      style={styles.layer}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}
    >
      <RunWhileWatched store={runs} />
      {w > 0 && (
        <RunContext value={runs}>
          <StillBackdrop {...size} crazy={crazy} />
          {crazy && <CrazyBackdrop {...size} />}
          {GemAnimation && <GemAnimation {...size} />}
        </RunContext>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
});
