import { type ReactNode, startTransition, useCallback, useEffect, useRef, useState } from 'react';
import { type LayoutRectangle, Platform, View } from 'react-native';
import { LayoutAnimationConfig } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { takeTurn } from '../timing/takeTurn';
import { LongColumn } from './LongColumn';
import { useWatchNear } from './nearScreen';
import { useIsPrinted } from './useIsPrinted';

/** In screens. A fast scroll takes about a second for them, which is time enough to render the rows again. */
const REACH = 2;

/** `onLayout` has told of rendered rows by then. */
const MEASURED_MS: Millis = 100;

/**
 * A part of a long column. When it was scrolled past and is far off the screen, it unmounts its rows and keeps
 * their height, so that nothing else moves. They are rendered again before they come into sight.
 */
export function OnlyNear({ children }: { children: () => ReactNode }) {
  const [view, watch] = useWatchNear(REACH);
  const isPrinted = useIsPrinted();
  const isFar = useRef(false);
  const measured = useRef<LayoutRectangle | null>(null);
  /** The layout of the rows that are gone. */
  const [gone, setGone] = useState<LayoutRectangle | null>(null);
  const isEmpty = gone !== null && !isPrinted;

  const follow = useCallback(
    () => startTransition(() => setGone(isFar.current ? measured.current : null)),
    [],
  );
  useEffect(() => {
    // Rows that a scroll is yet to reach stay: they were rendered for it.
    let wasNear = false;
    return watch((isNear) => {
      wasNear ||= isNear;
      isFar.current = wasNear && !isNear;
      follow();
    });
  }, [watch, follow]);

  const measure = (layout: LayoutRectangle) => {
    measured.current = layout;
    if (!isEmpty) return isFar.current && follow();
    if (layout.width === gone.width) return;
    // Lines break elsewhere in another width, so the rows come back for a moment to be measured.
    takeTurn(() => {
      setGone(null);
      after(MEASURED_MS, follow);
    });
  };

  return (
    <LongColumn
      {...PART}
      ref={view}
      style={isEmpty && { height: gone.height }}
      onLayout={({ nativeEvent }) => measure(nativeEvent.layout)}
    >
      {!isEmpty && <Rows>{children()}</Rows>}
    </LongColumn>
  );
}

/** Tells the keyboard that the list goes on in the next part (keepFocus.ts). */
const PART = { dataSet: { part: '' } };

/** A phone would animate each row that leaves, though it is out of sight. */
const Rows = ({ children }: { children: ReactNode }) =>
  Platform.OS === 'web' ? (
    children
  ) : (
    <LayoutAnimationConfig skipExiting>
      <View>{children}</View>
    </LayoutAnimationConfig>
  );
