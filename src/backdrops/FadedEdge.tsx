import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useWindowHeight } from '@/ui/window/useWindowHeight';
import { gemAnimation } from './gem/gemAnimation';
import { StillBackdrop } from './StillBackdrop';
import { useBackdropOn } from './useBackdropOn';

const HEIGHT = 22;

/**
 * A strip of the backdrop over the upper edge of the notes, into which they fade when they scroll away. A
 * mask on the notes themselves would be computed anew in every frame in which they move.
 */
export function FadedEdge() {
  const { colors, gem } = useTheme();
  const crazy = useBackdropOn();
  const h = useWindowHeight();
  const view = useRef<ComponentRef<typeof View>>(null);
  const [place, setPlace] = useState({ top: 0, w: 0 });
  // `measure` ignores transforms, so this is right even while a new day still slides in.
  const measure = () =>
    view.current?.measure((_x, _y, w, _height, _left, top) => setPlace({ top, w }));
  // Over a moving backdrop the still strip would be visible.
  if (gemAnimation(gem)) return null;
  const { top, w } = place;
  return (
    <>
      <View style={styles.height} onLayout={measure} />
      <View
        ref={view}
        aria-hidden
        style={[styles.strip, FADES, { backgroundColor: colors.background }]}
        onLayout={measure}
      >
        <View style={[styles.behind, { top: -top, width: w, height: h }]}>
          {w > 0 && <StillBackdrop w={w} h={h} crazy={crazy} />}
        </View>
      </View>
    </>
  );
}

const FADES = { maskImage: 'linear-gradient(#000, transparent)' } as ViewStyle;

const styles = StyleSheet.create({
  // As high as the notes, to notice when they move down, but without width: an element over all notes would
  // have the browser hit-test them anew at each turn of the mouse wheel.
  height: { position: 'absolute', top: 0, bottom: 0, left: 0, width: 0 },
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: HEIGHT,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  behind: { position: 'absolute', left: 0 },
});
