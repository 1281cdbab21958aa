import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';
import { tellOf } from '@/state/happenings';
import type { LetteringLook } from './Lettering';
import { useTricksOn, wordmarkSpot } from './tricks/moves';
import { Playing } from './tricks/Playing';
import { squiggleMood } from './tricks/squiggleMood';
import { Wordmark } from './Wordmark';

/** The application's name on Today. Its squiggle changes on special days and reacts to taps. */
export function PlayfulWordmark(look: LetteringLook) {
  const [mood] = useState(() => squiggleMood(new Date()));
  const isOn = useTricksOn();
  const name = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    wordmarkSpot.view = name.current;
    return () => {
      wordmarkSpot.view = null;
    };
  }, []);
  return (
    <Pressable
      ref={name}
      accessible={false}
      tabIndex={-1}
      style={styles.secret}
      onPress={() => isOn && tellOf('squiggleTapped')}
    >
      <Wordmark
        {...look}
        mood={mood}
        moving={(squiggle, places) => <Playing {...places}>{squiggle}</Playing>}
      />
    </Pressable>
  );
}

// No pointer cursor: that it can be tapped is a secret.
const styles = StyleSheet.create({ secret: { cursor: 'auto' } });
