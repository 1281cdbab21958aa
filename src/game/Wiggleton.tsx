import { useIsFocused } from 'expo-router';
import { type ComponentProps, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Lively } from '@/backdrops/moving/Lively';
import type { AreaId, MapPlace, PlaceId } from '@/model/game/places';
import type { Millis } from '@/model/records';
import { onAppState } from '@/platform/appState';
import { now } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { useEffects } from '@/play/effects/effects';
import { whileAttended } from '@/ui/motion/whileAttended';
import { useNearScreen } from '@/ui/scroll/nearScreen';
import { useAppState } from '@/ui/timing/useAppState';
import { Coin } from './art/Thing';
import { GameText } from './kit/GameText';
import { useSave } from './kit/saved';
import { SKIN, ui } from './kit/skin';
import { coinsOf } from './kit/words';
import { WorldMap } from './map/WorldMap';
import { PlaceView } from './place/PlaceView';
import { countTouch, endPlay } from './playClock';

/** The whole idle game: the map, or the place that the hero has entered. */
export function Wiggleton() {
  const game = useSave();
  useEffect(keepPlayed, []);
  const [area, setArea] = useState<AreaId>('squiggleshire');
  const [place, setPlace] = useState<MapPlace | null>(null);
  const [at, setAt] = useState<PlaceId>('house');
  const [chosen, setChosen] = useState<Readonly<Partial<Record<PlaceId, string>>>>({});
  const [mapWidth, setMapWidth] = useState(0);
  const [innTab, setInnTab] = useState<'kitchen' | 'quests'>('kitchen');

  return (
    <View
      style={styles.card}
      // Sees each touch first. Returns false, so that the touched view still gets it.
      onStartShouldSetResponderCapture={() => {
        countTouch();
        return false;
      }}
    >
      <View style={styles.head}>
        <GameText role="heading" aria-level={2} style={[ui.strong, styles.title]}>
          ⚔️ SIR VUVAZERUVUD
        </GameText>
        <View style={styles.coins}>
          <Coin />
          <GameText aria-label={coinsOf(game.coins)} style={[ui.strong, { color: SKIN.coin }]}>
            {game.coins.toLocaleString()}
          </GameText>
        </View>
      </View>
      <Lively style={styles.body}>
        {place ? (
          <OpenPlace
            key={place.id}
            game={game}
            place={place}
            chosenId={chosen[place.id]}
            onChoose={(id) => setChosen({ ...chosen, [place.id]: id })}
            innTab={innTab}
            onInnTab={setInnTab}
            onBack={() => setPlace(null)}
          />
        ) : (
          <WorldMap
            game={game}
            area={area}
            at={at}
            width={mapWidth}
            onWidth={setMapWidth}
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

/** Saves the time played when the user leaves the application or this card. */
function keepPlayed(): () => void {
  const stop = onAppState((state) => {
    if (state !== 'active') endPlay();
  });
  return () => {
    stop();
    endPlay();
  };
}

/** Passes the time and the visibility to a place. In its own component, so that the map doesn't re-render with them. */
function OpenPlace(props: Omit<ComponentProps<typeof PlaceView>, 'now' | 'isSeen'>) {
  const [view, isOnScreen] = useNearScreen(0);
  const isPlayed = useIsPlayed();
  const clock = useClock();
  return (
    <View ref={view} style={styles.place}>
      <PlaceView {...props} now={clock} isSeen={isOnScreen && isPlayed} />
    </View>
  );
}

/** Whether Today is in front, with nothing over it, and the user seems to be there. */
function useIsPlayed(): boolean {
  const inFront = useAppState() === 'active';
  const [isAttended, setAttended] = useState(true);
  useEffect(
    () =>
      whileAttended(() => {
        setAttended(true);
        return () => setAttended(false);
      }),
    [],
  );
  const celebrates = useEffects(({ gemCeremony }) => gemCeremony !== null);
  return useIsFocused() && inFront && isAttended && !celebrates;
}

const CLOCK_MS: Millis = 15_000;

/** The current time, for crops that grow and offers that end. Updated every 15 seconds. */
function useClock(): Millis {
  const [time, setTime] = useState(now);
  useEffect(
    () =>
      whileAttended(() => {
        setTime(now());
        return every(CLOCK_MS, () => setTime(now()));
      }),
    [],
  );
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
  coins: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  title: { fontSize: 12, letterSpacing: 1 },
  body: { height: 430, marginTop: 4 },
  place: { flex: 1 },
});
