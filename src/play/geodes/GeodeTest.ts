import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { type Geode, nextGeode } from '@/model/play/geodes';
import { useEffects } from '../effects/effects';

const MOST_DRAWS = 1000;

/** Shows the kind of geode that a tester asked for in the developer settings. Only on the screen in front. */
export function GeodeTest({ put }: { put: (geode: Geode) => void }) {
  const asked = useEffects(({ geodeTest }) => geodeTest);
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!asked || !isInFront) return;
    useEffects.setState({ geodeTest: null });
    let geode = nextGeode(Math.random);
    for (let draw = 0; draw < MOST_DRAWS && geode.event.kind !== asked.kind; draw += 1) {
      geode = nextGeode(Math.random);
    }
    put(geode);
  }, [asked, isInFront, put]);
  return null;
}
