import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { type EventId, eventById } from '@/model/game/events';
import { after } from '@/platform/clock';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import type { EventLayerProps } from '../kit/station';
import { Drawing } from '../stations/Drawing';
import { run } from '../stations/motions';
import { FIGURE_BOX, FIGURES } from './figures';
import { Passer } from './Passer';
import { crowAt, fallingAt, runnerAt } from './runnerAt';
import { Disco, Rain } from './weather';

/** A random event in the scene. It ends after its time, or when the user has caught everything. */
export function EventLayer({ id, width, onEnd }: EventLayerProps) {
  const { title, play, seconds, count = 1 } = eventById(id);
  const time = useSharedValue(0);
  const [caught, setCaught] = useState<readonly number[]>([]);
  /** Also those caught since the last render, as two fingers may catch two at once. */
  const caughtNow = useRef(caught);
  const hasEnded = useRef(false);

  const end = (score: number) => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    onEnd(score);
  };
  const runOut = useEffectEvent(() => end(play === 'visual' ? 1 : caught.length));
  useEffect(() => {
    void impactAsync('medium');
    run(time, seconds * 1000);
    // The nap has no time limit: the hero sleeps until the user wakes him.
    if (play !== 'wake') return after(seconds * 1000, () => runOut());
  }, [time, seconds, play]);

  if (id === 'rain') return <Rain width={width} />;
  if (id === 'disco') return <Disco />;
  if (id === 'nap') return null;

  const grab = (index: number) => {
    const all = [...caughtNow.current, index];
    caughtNow.current = all;
    setCaught(all);
    void (play === 'tap' ? notificationAsync('success') : impactAsync('heavy'));
    if (all.length === count) end(all.length);
  };
  return (
    <View style={styles.scene}>
      {Array.from({ length: count }, (_, index) => index)
        .filter((index) => !caught.includes(index))
        .map((index) => (
          <Passer
            key={index}
            label={LABELS[id]?.(index + 1) ?? title}
            time={time}
            at={(now) => {
              'worklet';
              if (id === 'crows') return crowAt(index, now, width);
              return play === 'multi' ? fallingAt(index, now, width) : runnerAt(id, now, width);
            }}
            onCatch={() => grab(index)}
          >
            <Drawing of={FIGURES[id] ?? []} box={FIGURE_BOX} width={play === 'multi' ? 42 : 54} />
          </Passer>
        ))}
    </View>
  );
}

/** The labels for events with several things to catch. */
const LABELS: Readonly<Partial<Record<EventId, (nth: number) => string>>> = {
  meteor: (nth) => `Falling star ${nth}`,
  yeti: (nth) => `Snowball ${nth}`,
  crows: (nth) => `Crow ${nth}. Shoo it`,
};

const styles = StyleSheet.create({
  scene: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
