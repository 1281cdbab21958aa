import type { ReactNode } from 'react';
import { Platform, type StyleProp, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { REDUCED_FADE_MS } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

type FocusFadeProps = {
  /** The note it belongs to, if any. */
  blockId?: string;
  /** Hides and shows without a fade. */
  still?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** In Focus Mode, whether this is out of sight because another note is being written. */
function useFocusHidden(blockId?: string): boolean {
  const focusMode = useNotes(({ settings }) => settings.focusMode);
  return useUI(
    ({ editing }) => focusMode && editing !== null && editing.blockId !== (blockId ?? null),
  );
}

/** Wrap it around everything that Focus Mode hides while a note is being written. */
export function FocusFade(props: FocusFadeProps) {
  // Every note is wrapped in one, and most people never turn the mode on: a plain view costs less.
  const focusMode = useNotes(({ settings }) => settings.focusMode);
  return focusMode ? <Fading {...props} /> : <View style={props.style}>{props.children}</View>;
}

function Fading({ blockId, still = false, style, children }: FocusFadeProps) {
  const hidden = useFocusHidden(blockId);
  const reduced = useReducedMotion();
  return (
    <Animated.View
      style={[style, !still && (reduced ? SHORT_FADE : FADE), hidden && HIDDEN]}
      pointerEvents={hidden ? 'none' : 'auto'}
      aria-hidden={hidden}
      importantForAccessibility={hidden ? 'no-hide-descendants' : 'auto'}
    >
      {children}
    </Animated.View>
  );
}

/** A browser's Tab key would still reach what is only transparent. */
const FADED = Platform.OS === 'web' ? ['opacity', 'visibility'] : ['opacity'];
const HIDDEN = (
  Platform.OS === 'web' ? { opacity: 0, visibility: 'hidden' } : { opacity: 0 }
) as ViewStyle;

const fadeOver = (transitionDuration: number) =>
  ({ opacity: 1, transitionProperty: FADED, transitionDuration }) as ViewStyle;
const FADE = fadeOver(350);
const SHORT_FADE = fadeOver(REDUCED_FADE_MS);
