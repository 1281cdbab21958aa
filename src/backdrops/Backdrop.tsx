import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useWide } from '@/ui/window/useWide';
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
  const { gem, colors } = useTheme();
  const isWide = useWide();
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
          {/* Without this, moving lights would end in a line at the sidebar. */}
          {GemAnimation && isWide && <View style={[styles.side, fadeOf(colors.background)]} />}
        </RunContext>
      )}
    </View>
  );
}

/** `background` must have six digits. */
const fadeOf = (background: string): ViewStyle => ({
  backgroundImage: `linear-gradient(to right, ${background}, ${background}99 35%, ${background}00)`,
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  side: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 200 },
});
