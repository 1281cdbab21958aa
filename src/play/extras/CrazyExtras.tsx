import { useIsFocused } from 'expo-router';
import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { announce } from '@/platform/announce';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { dealWhenDue, shufflePair } from './dealPair';
import { KeepingRoom } from './KeepingRoom';
import { CardWidget, GameWidget } from './widgets';

/** Pulling Today this far beyond its top brings another card and game. */
const PULLED_FAR = 90;

/** A card and a game below Today's notes. */
export const CrazyExtras = ({ hidden }: { hidden: boolean }) => (
  <KeepingRoom hidden={hidden}>
    <Pair />
  </KeepingRoom>
);

function Pair() {
  const [game, card] = useNotes(({ settings }) => settings.crazyWidgets.pair) ?? FIRST;
  // Before the first paint: otherwise the last pair would be seen for a moment.
  useLayoutEffect(dealWhenDue, []);
  return (
    <View style={styles.pair}>
      <Shuffler />
      <CardWidget key={card} id={card} />
      <GameWidget key={game} id={game} />
    </View>
  );
}

/** In a component of its own, so that the card and the game don't re-render when the user changes tabs. */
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
