import { useIsFocused } from 'expo-router';
import { startTransition, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useNearScreen } from '@/ui/nearScreen';
import { dealWhenDue, shufflePair } from './dealPair';
import { CardWidget, GameWidget } from './widgets';

/** Whoever pulls Today so far beyond its top wants something else to play with. */
const PULLED_FAR = 90;

/**
 * A card and a game below Today's notes. While somebody writes or moves a note they are gone, but for their
 * room: without it, the note that was just tapped at the end of the list would jump away.
 */
export function CrazyExtras({ hidden }: { hidden: boolean }) {
  const [view, isNear] = useNearScreen();
  const [wasNear, setWasNear] = useState(isNear);
  useEffect(() => {
    // Whoever opens Today to write doesn't wait for it.
    if (isNear) startTransition(() => setWasNear(true));
  }, [isNear]);
  const [height, setHeight] = useState(0);
  const inFront = useIsFocused();
  const isShown = wasNear && !hidden;

  useEffect(() => {
    if (!inFront || !isShown) return;
    return hearOf('letGo', (distance) => {
      if (distance > PULLED_FAR) shufflePair();
    });
  }, [inFront, isShown]);

  return (
    <View ref={view} style={!isShown && { height }}>
      {isShown && (
        <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
          <Pair />
        </View>
      )}
    </View>
  );
}

function Pair() {
  const [game, card] = useNotes(({ settings }) => settings.crazyWidgets.pair) ?? FIRST;
  // Before the last ones are drawn.
  useLayoutEffect(dealWhenDue, []);
  return (
    <View style={styles.pair}>
      <CardWidget key={card} id={card} />
      <GameWidget key={game} id={game} />
    </View>
  );
}

const FIRST = ['geodes', 'news'] as const;

const styles = StyleSheet.create({ pair: { gap: 14, paddingTop: 28, paddingBottom: 8 } });
