import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { canCraft } from '@/model/game/craft';
import type { GameSave } from '@/model/game/gameSave';
import { totalLevel } from '@/model/game/levels';
import {
  AREAS,
  type AreaId,
  areaOpen,
  type MapPlace,
  PLACES,
  type PlaceId,
} from '@/model/game/places';
import { RECIPES } from '@/model/game/recipes';
import { after } from '@/platform/clock';
import { selectionAsync } from '@/ui/haptics';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { ThisWay } from '../art/ThisWay';
import { SirWiggleton } from '../hero/SirWiggleton';
import { ChipRow } from '../kit/ChipRow';
import { GameChip } from '../kit/GameChip';
import { GameText } from '../kit/GameText';
import { SUNK, ui } from '../kit/skin';
import { Land, MAP_H } from './Land';
import { Pin } from './Pin';

type WorldMapProps = {
  game: GameSave;
  area: AreaId;
  /** The place that the hero last entered. */
  at: PlaceId;
  /** 0 until the first layout. The parent keeps it, so that the map is there at once when the hero returns. */
  width: number;
  onWidth: (width: number) => void;
  onArea: (area: AreaId) => void;
  onEnter: (place: MapPlace) => void;
};

/** The map. The hero first walks to the place that the user taps, and then enters it. */
export function WorldMap({ game, area, at, width, onWidth, onArea, onEnter }: WorldMapProps) {
  const places = PLACES.filter((place) => place.area === area);
  const [walk, setWalk] = useState<{ readonly to: MapPlace; readonly ms: number } | null>(null);
  // An area that the user taps during a walk is shown when the hero comes back.
  const [nextArea, setNextArea] = useState<AreaId | null>(null);
  const stands = places.find(({ id }) => id === at) ?? places[0];
  const x = useSharedValue<number>(stands?.x ?? 0);
  const y = useSharedValue<number>(stands?.y ?? 0);
  const step = FIRST_STEPS.find(({ isNext }) => isNext(game));
  const next = places.find(({ id }) => id === step?.to);

  const arrive = useEffectEvent((place: MapPlace) => {
    if (nextArea) onArea(nextArea);
    onEnter(place);
  });
  useEffect(() => (walk ? after(walk.ms, () => arrive(walk.to)) : undefined), [walk]);

  const go = (to: MapPlace) => {
    if (walk) return;
    void selectionAsync();
    const ms = 350 + 900 * Math.hypot(to.x - x.get(), to.y - y.get());
    const curve = { duration: ms, easing: Easing.inOut(Easing.quad) };
    x.set(withTiming(to.x, curve));
    y.set(withTiming(to.y, curve));
    setWalk({ to, ms });
  };
  const show = (id: AreaId) => {
    if (walk) return setNextArea(id);
    const first = PLACES.find((place) => place.area === id);
    x.set(first?.x ?? 0);
    y.set(first?.y ?? 0);
    onArea(id);
  };
  const walking = useAnimatedStyle(() => ({
    transform: [
      { translateX: Math.max(2, x.get() * width - 50) },
      { translateY: y.get() * MAP_H - 32 },
    ],
  }));

  return (
    <View>
      <ChipRow role="tablist" style={{ paddingBottom: 8 }}>
        {AREAS.map(({ id, name, emoji, total }) => {
          const isOpen = areaOpen(game, id);
          return (
            <GameChip
              key={id}
              role="tab"
              title={isOpen ? `${emoji} ${name}` : `🔒 ${name} · ${total}`}
              label={isOpen ? name : `${name}, opens at total level ${total}`}
              selected={id === area}
              disabled={!isOpen}
              onPress={() => show(id)}
            />
          );
        })}
      </ChipRow>
      <RovingGroup
        testID="map"
        style={styles.map}
        onLayout={({ nativeEvent }) => onWidth(Math.max(NARROWEST, nativeEvent.layout.width - 4))}
      >
        {width > 0 && (
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={{ width }}
          >
            <Land area={area} width={width} />
            {places.map((place) => (
              <Pin
                key={place.id}
                game={game}
                place={place}
                width={width}
                isHere={place.id === at}
                onPress={() => go(place)}
              />
            ))}
            <Animated.View style={[styles.hero, walking]}>
              <SirWiggleton game={game} skill={null} size={0.42} pose={walk ? 'walk' : 'idle'} />
            </Animated.View>
            {next && !walk && <ThisWay left={next.x * width} top={next.y * MAP_H - 32} />}
          </ScrollView>
        )}
      </RovingGroup>
      <GameText style={[ui.dim, styles.caption]} numberOfLines={3}>
        {next
          ? step?.words
          : `${AREAS.find(({ id }) => id === area)?.about} · Total level ${totalLevel(game)}`}
      </GameText>
    </View>
  );
}

/** On a narrower map the places' names would overlap. So the map keeps this width and scrolls. */
const NARROWEST = 280;

/** The places to which an arrow leads new players, until they have made their first piece of gear. */
const FIRST_STEPS = [
  {
    to: 'forest',
    words: 'Tap Wiggle Wood, and chop your first twigs',
    isNext: ({ actions }: GameSave) => actions === 0,
  },
  {
    to: 'forge',
    words: 'Those twigs would make a fine crown. Tap The Forge',
    isNext: (game: GameSave) =>
      game.owned.length === 0 && RECIPES.some((recipe) => canCraft(game, recipe)),
  },
] as const;

const styles = StyleSheet.create({
  map: { height: MAP_H, overflow: 'hidden', borderRadius: 10, ...SUNK },
  hero: { position: 'absolute', left: 0, top: 0, pointerEvents: 'none' },
  caption: { marginTop: 8, textAlign: 'center' },
});
