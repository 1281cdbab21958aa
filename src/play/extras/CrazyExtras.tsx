import { useIsFocused } from 'expo-router';
import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { announce } from '@/platform/announce';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { dealWhenDue, shufflePair } from './dealPair';
import { KeepingRoom } from './KeepingRoom';
import { CardWidget, GameWidget } from './widgets';

/** Whoever pulls Today so far beyond its top wants something else to play with. */
const PULLED_FAR = 90;

/** A card and a game below Today's notes. */
export const CrazyExtras = ({ hidden }: { hidden: boolean }) => (
  <KeepingRoom hidden={hidden}>
    <Pair />
  </KeepingRoom>
);

function Pair() {
  const [game, card] = useNotes(({ settings }) => settings.crazyWidgets.pair) ?? FIRST;
  // Before the last ones are drawn.
  useLayoutEffect(dealWhenDue, []);
  return (
    <View style={styles.pair}>
      <Shuffler />
      <CardWidget key={card} id={card} />
      <GameWidget key={game} id={game} />
    </View>
  );
}

/** By itself: the two needn't be drawn anew whenever Today comes or goes. */
function Shuffler() {
  const inFront = useIsFocused();
  useEffect(() => {
    if (!inFront) return;
    return hearOf('letGo', (distance) => {
      if (distance <= PULLED_FAR) return;
      shufflePair();
      announce('Another card and another game');
    });
  }, [inFront]);
  return null;
}

const FIRST = ['geodes', 'news'] as const;

const styles = StyleSheet.create({ pair: { gap: 14, paddingTop: 28, paddingBottom: 8 } });
