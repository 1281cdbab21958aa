import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { eventById } from '@/model/game/events';
import type { Foe } from '@/model/game/foes';
import type { GameSave, GameSkill } from '@/model/game/gameSave';
import type { MapPlace } from '@/model/game/places';
import type { Resource } from '@/model/game/resources';
import type { Millis } from '@/model/records';
import { Inert } from '@/ui/Inert';
import { EventLayer } from '../events/EventLayer';
import { type Pose, SirWiggleton } from '../hero/SirWiggleton';
import { SCENE_H, SUNK } from '../kit/skin';
import { Backdrop } from './Backdrop';
import type { WorkAt } from './createWork';
import { Station } from './Station';
import { useEventTest } from './useEventTest';
import { XpFloat } from './XpFloat';

type SceneProps = {
  game: GameSave;
  place: MapPlace;
  skill: GameSkill;
  option: Resource | Foe | undefined;
  isLocked: boolean;
  work: WorkAt;
  now: Millis;
  /** Whether the user can see the scene. */
  isSeen: boolean;
};

/** The hero at work, the station beside him, and random events. */
export function Scene({ skill, work, isSeen, ...rest }: SceneProps) {
  const [width, setWidth] = useState(0);
  const { event, float, swings } = work.use();
  useEventTest(work.begin);
  const isBlocked = event !== null && eventById(event.value).play !== 'visual';
  const asleep = event?.value === 'nap';
  const pose = POSES[event?.value ?? ''] ?? 'idle';
  return (
    <View
      style={styles.scene}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width - 4)}
    >
      <Backdrop skill={skill} area={rest.place.area} />
      <View style={styles.hero}>
        <SirWiggleton
          game={rest.game}
          skill={skill}
          pose={pose}
          swingKey={swings}
          size={1.1}
          onPress={asleep ? () => work.finishEvent(1) : work.swing}
        />
      </View>
      <Inert
        active={isBlocked}
        style={[styles.station, width > 0 && fitting(width), isBlocked && { opacity: 0.35 }]}
      >
        <Station {...rest} work={work} paused={isBlocked || !isSeen} />
      </Inert>
      {float && <XpFloat key={float.key} text={float.value} />}
      {/* An event that the user can't see doesn't run out: it starts again when they are back. */}
      {event && isSeen && width > 0 && (
        <View style={styles.events}>
          <EventLayer key={event.key} id={event.value} width={width} onEnd={work.finishEvent} />
        </View>
      )}
    </View>
  );
}

const HERO_W = 130;
const STATION_W = 192;

/** Scales a station down if the window is narrower than a common phone. */
const fitting = (width: number): ViewStyle | undefined => {
  const scale = (width - HERO_W) / STATION_W;
  if (scale >= 1) return undefined;
  return { flexGrow: 0, flexBasis: STATION_W, transform: [{ scale }], transformOrigin: '0% 100%' };
};

const POSES: Readonly<Partial<Record<string, Pose>>> = { nap: 'nap', disco: 'dance', rain: 'rain' };

const styles = StyleSheet.create({
  scene: {
    flexDirection: 'row',
    marginTop: 4,
    flexShrink: 1,
    height: SCENE_H,
    overflow: 'hidden',
    borderRadius: 12,
    ...SUNK,
  },
  hero: { width: HERO_W, paddingLeft: 26, justifyContent: 'flex-end', paddingBottom: 4 },
  station: { flexGrow: 1, flexBasis: 0 },
  events: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
