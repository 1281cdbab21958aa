import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Lively } from '@/backdrops/moving/Lively';
import type { AreaId, MapPlace, PlaceId } from '@/model/game/places';
import type { Millis } from '@/model/records';
import { currentAppState, onAppState } from '@/platform/appState';
import { now } from '@/platform/clock';
import { useNearScreen } from '@/ui/nearScreen';
import { GameText } from './kit/GameText';
import { useSave } from './kit/saved';
import { SKIN, ui } from './kit/skin';
import { WorldMap } from './map/WorldMap';
import { PlaceView } from './place/PlaceView';
import { countTouch, endPlay } from './playClock';

/** The whole idle game: a map, and the place where the hero is at work. */
export function Wiggleton() {
  const w = useSave();
  const [view, isNear] = useNearScreen();
  const inFront = useInFront();
  const clock = useClock();
  const [area, setArea] = useState<AreaId>('squiggleshire');
  const [place, setPlace] = useState<MapPlace | null>(null);
  const [at, setAt] = useState<PlaceId>('house');
  const [chosen, setChosen] = useState<Readonly<Partial<Record<PlaceId, string>>>>({});
  const [innTab, setInnTab] = useState<'kitchen' | 'quests'>('kitchen');

  return (
    <View
      ref={view}
      style={styles.card}
      // Hears of each touch, and leaves it to what was touched.
      onStartShouldSetResponderCapture={() => {
        countTouch();
        return false;
      }}
    >
      <View style={styles.head}>
        <GameText role="heading" aria-level={2} style={[ui.strong, styles.title]}>
          ⚔️ SIR VUVAZERUVUD
        </GameText>
        <GameText aria-label={`${w.coins} coins`} style={[ui.strong, { color: SKIN.coin }]}>
          {`🪙 ${w.coins.toLocaleString()}`}
        </GameText>
      </View>
      <Lively style={styles.body}>
        {place ? (
          <PlaceView
            key={place.id}
            w={w}
            place={place}
            now={clock}
            isSeen={isNear && inFront}
            chosenId={chosen[place.id]}
            onChoose={(id) => setChosen({ ...chosen, [place.id]: id })}
            innTab={innTab}
            onInnTab={setInnTab}
            onBack={() => setPlace(null)}
          />
        ) : (
          <WorldMap
            w={w}
            area={area}
            at={at}
            onArea={setArea}
            onEnter={(entered) => {
              setPlace(entered);
              setAt(entered.id);
            }}
          />
        )}
      </Lively>
    </View>
  );
}

/** Whether Today is, and the application. What was played is kept when it goes, and when the card does. */
function useInFront(): boolean {
  const [inFront, setInFront] = useState(() => currentAppState() === 'active');
  useEffect(() => {
    const stop = onAppState((state) => {
      setInFront(state === 'active');
      if (state !== 'active') endPlay();
    });
    return () => {
      stop();
      endPlay();
    };
  }, []);
  return useIsFocused() && inFront;
}

const CLOCK_MS: Millis = 15_000;

/** The time by which crops grow and offers end. */
function useClock(): Millis {
  const [time, setTime] = useState(now);
  useEffect(() => {
    const timer = setInterval(() => setTime(now()), CLOCK_MS);
    return () => clearInterval(timer);
  }, []);
  return time;
}

const styles = StyleSheet.create({
  card: {
    padding: 10,
    borderWidth: 3,
    borderRadius: 14,
    borderTopColor: SKIN.lit,
    borderLeftColor: SKIN.lit,
    borderBottomColor: SKIN.shade,
    borderRightColor: SKIN.shade,
    backgroundColor: SKIN.bg,
  },
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  title: { fontSize: 12, letterSpacing: 1 },
  body: { height: 430, marginTop: 4 },
});
