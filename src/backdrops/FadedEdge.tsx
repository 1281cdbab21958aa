import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useWindowHeight } from '@/ui/window/useWindowHeight';
import { inGem } from './gem/inGems';
import { StillBackdrop } from './StillBackdrop';
import { useBackdropOn } from './useBackdropOn';

const HEIGHT = 22;

/**
 * A strip of the backdrop that lies over the upper edge of the notes, so that what scrolls away fades into
 * it. A mask over the notes themselves would be worked out anew for every frame in which they move.
 */
export function FadedEdge() {
  const { colors, gem } = useTheme();
  const crazy = useBackdropOn();
  const h = useWindowHeight();
  const view = useRef<ComponentRef<typeof View>>(null);
  const [place, setPlace] = useState({ top: 0, w: 0 });
  // Where it will rest: a new day is still moving in.
  const measure = () =>
    view.current?.measure((_x, _y, w, _height, _left, top) => setPlace({ top, w }));
  // One would see where the strip lies.
  if (inGem(gem)) return null;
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
  // The notes' own height, which changes when they move down. Whatever lies over them all would have the
  // browser look for them anew at each turn of the wheel, so this has no width, and the strip is no higher.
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
