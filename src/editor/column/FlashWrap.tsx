import { useIsFocused } from 'expo-router';
import { type ComponentRef, type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { searchWords } from '@/model/text/fold';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { useTheme } from '@/theme/useTheme';
import { useOnUnmount } from '@/ui/timing/useOnUnmount';
import { ClearGround } from '../card/CardFrame';
import { type Place, SoughtContext } from '../reading/Sought';
import { focusCard } from './focusCard';
import { useClearOfToast } from './useClearOfToast';

/** How long to wait until the rows above have their final height. */
const SETTLE_MS = 350;
const COME_MS = 220;
const GO_MS = 900;

type FlashWrapProps = {
  blockId: string;
  /** The user came here for this note. */
  active: boolean;
  /** Scrolls to the note, or to the words in it that were searched for. */
  onReveal: (view: ComponentRef<typeof View>, place: Place | null) => void;
  children: ReactNode;
};

/** Flashes the note that the user came for, and marks the words of the search that led there. */
export function FlashWrap({ blockId, active, onReveal, children }: FlashWrapProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  const place = useRef<Place>(null);
  const sought = useUI((ui) => (ui.sought?.blockId === blockId ? ui.sought : null));
  const words = useMemo(() => sought && { words: searchWords(sought.query), place }, [sought]);
  useClearOfToast(blockId, view);
  const [searches, setSearches] = useState({ last: sought, count: 0 });
  if (sought && sought !== searches.last) setSearches({ last: sought, count: searches.count + 1 });

  const [flashes, setFlashes] = useState(false);
  const start = () => {
    setFlashes(true);
    if (view.current) {
      onReveal(view.current, place.current);
      focusCard(view.current);
    }
    place.current = null;
  };
  return (
    <View ref={view}>
      {(active || searches.last) && (
        <Flash key={searches.count} onStart={start} onEnd={() => setFlashes(false)} />
      )}
      <ClearGround value={flashes}>
        <SoughtContext value={words}>{children}</SoughtContext>
      </ClearGround>
    </View>
  );
}

function Flash(on: { onStart: () => void; onEnd: () => void }) {
  const { colors } = useTheme();
  const opacity = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ opacity: opacity.value }));

  const { current: tell } = useRef(on);
  useEffect(
    () =>
      after(SETTLE_MS, () => {
        tell.onStart();
        opacity.set(
          withSequence(withTiming(1, { duration: COME_MS }), withTiming(0, { duration: GO_MS })),
        );
      }),
    [opacity, tell],
  );
  useEffect(() => after(SETTLE_MS + COME_MS + GO_MS, tell.onEnd), [tell]);
  useForgetOnLeaving();

  return (
    <Animated.View
      pointerEvents="none"
      style={[styles.behind, { backgroundColor: colors.subtle }, style]}
    />
  );
}

/** The words of a search stay marked until the user leaves the screen. */
function useForgetOnLeaving(): void {
  const [sought] = useState(() => useUI.getState().sought);
  const forget = () => useUI.setState((ui) => (ui.sought === sought ? { sought: null } : {}));
  const inFront = useIsFocused();
  const wasInFront = useRef(false);
  useEffect(() => {
    if (wasInFront.current && !inFront) forget();
    wasInFront.current = inFront;
  });
  useOnUnmount(forget);
}

const styles = StyleSheet.create({
  behind: { position: 'absolute', top: -6, bottom: -6, left: -8, right: -8, borderRadius: 8 },
});
