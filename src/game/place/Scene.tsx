import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { eventById } from '@/model/game/events';
import type { Foe } from '@/model/game/foes';
import type { GameSave, GameSkill } from '@/model/game/gameSave';
import type { MapPlace } from '@/model/game/places';
import type { Resource } from '@/model/game/resources';
import type { Millis } from '@/model/records';
import { EventLayer } from '../events/EventLayer';
import { type Pose, SirWiggleton } from '../hero/SirWiggleton';
import { SCENE_H, SUNK } from '../kit/skin';
import { Backdrop } from './Backdrop';
import type { WorkAt } from './createWork';
import { Station } from './Station';
import { useEventTest } from './useEventTest';
import { XpFloat } from './XpFloat';

type SceneProps = {
  w: GameSave;
  place: MapPlace;
  skill: GameSkill;
  option: Resource | Foe | undefined;
  isLocked: boolean;
  work: WorkAt;
  now: Millis;
  /** Whether anybody can see it. */
  isSeen: boolean;
};

/** The hero at work, and what crosses his path. */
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
      <Backdrop skill={skill} />
      <View style={styles.hero}>
        <SirWiggleton
          w={rest.w}
          skill={skill}
          pose={pose}
          swingKey={swings}
          onPress={asleep ? () => work.finishEvent(1) : work.swing}
        />
      </View>
      <View style={[styles.station, isBlocked && styles.blocked]}>
        <Station {...rest} work={work} paused={isBlocked || !isSeen} />
      </View>
      {float && <XpFloat key={float.key} text={float.value} />}
      {event && width > 0 && (
        <View style={styles.events}>
          <EventLayer key={event.key} id={event.value} width={width} onEnd={work.finishEvent} />
        </View>
      )}
    </View>
  );
}

const POSES: Readonly<Partial<Record<string, Pose>>> = { nap: 'nap', disco: 'dance', rain: 'rain' };

const styles = StyleSheet.create({
  scene: {
    flexDirection: 'row',
    marginTop: 4,
    height: SCENE_H,
    overflow: 'hidden',
    borderRadius: 12,
    ...SUNK,
  },
  hero: { width: 124, paddingLeft: 24, justifyContent: 'flex-end', paddingBottom: 4 },
  station: { flex: 1 },
  blocked: { opacity: 0.35, pointerEvents: 'none' },
  events: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
