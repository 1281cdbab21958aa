import { useEffect } from 'react';
import { type Geode, nextGeode } from '@/model/play/geodes';
import { useEffects } from '../effects/effects';

const MOST_DRAWS = 1000;

/** Puts the kind of geode in place that a tester asked for. */
export function useGeodeTest(put: (geode: Geode) => void): void {
  const asked = useEffects(({ geodeTest }) => geodeTest);
  useEffect(() => {
    if (!asked) return;
    let geode = nextGeode(Math.random);
    for (let draw = 0; draw < MOST_DRAWS && geode.event.kind !== asked.kind; draw += 1) {
      geode = nextGeode(Math.random);
    }
    put(geode);
  }, [asked, put]);
}
