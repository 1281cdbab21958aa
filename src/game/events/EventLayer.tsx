import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { type EventId, eventById } from '@/model/game/events';
import { after } from '@/platform/clock';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { GameText } from '../kit/GameText';
import type { EventLayerProps } from '../kit/station';
import { Drawing } from '../stations/Drawing';
import { run } from '../stations/motions';
import { CROW, CROW_BOX } from './crowArt';
import { Passer } from './Passer';
import { crowAt, fallingAt, runnerAt } from './runnerAt';
import { Disco, Rain } from './weather';

/** What happens in the scene now and then, for as long as it lasts or until all is caught. */
export function EventLayer({ id, width, onEnd }: EventLayerProps) {
  const { title, play, seconds, count = 1 } = eventById(id);
  const time = useSharedValue(0);
  const [caught, setCaught] = useState<readonly number[]>([]);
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
    // The hero sleeps until he is woken.
    if (play !== 'wake') return after(seconds * 1000, () => runOut());
  }, [time, seconds, play]);

  if (id === 'rain') return <Rain width={width} />;
  if (id === 'disco') return <Disco />;
  if (id === 'nap') return null;

  const grab = (index: number) => {
    const all = [...caught, index];
    setCaught(all);
    void (play === 'tap' ? notificationAsync('success') : impactAsync('heavy'));
    if (all.length === count) end(all.length);
  };
  const thing = THINGS[id];
  return (
    <View style={styles.scene}>
      {Array.from({ length: count }, (_, index) => index)
        .filter((index) => !caught.includes(index))
        .map((index) => (
          <Passer
            key={index}
            label={thing ? thing.label(index + 1) : title}
            time={time}
            at={(now) => {
              'worklet';
              if (id === 'crows') return crowAt(index, now, width);
              return play === 'multi' ? fallingAt(index, now, width) : runnerAt(id, now, width);
            }}
            onCatch={() => grab(index)}
          >
            {id === 'crows' ? (
              <Drawing of={CROW} box={CROW_BOX} width={38} />
            ) : (
              <GameText style={styles.thing}>{thing?.emoji ?? RUNNERS[id] ?? '❓'}</GameText>
            )}
          </Passer>
        ))}
    </View>
  );
}

type ById<Value> = Readonly<Partial<Record<EventId, Value>>>;

const RUNNERS: ById<string> = {
  squirrel: '🐿️',
  goldfish: '🐠',
  mole: '🦡',
  cart: '🛒🌭',
  frog: '🐸',
  ghost: '👻',
  merchant: '🧳',
};

const THINGS: ById<{ readonly emoji?: string; readonly label: (nth: number) => string }> = {
  meteor: { emoji: '⭐', label: (nth) => `Falling star ${nth}` },
  yeti: { emoji: '⚪', label: (nth) => `Snowball ${nth}` },
  crows: { label: (nth) => `Crow ${nth}. Shoo it` },
};

const styles = StyleSheet.create({
  scene: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  thing: { fontSize: 30, lineHeight: 38 },
});
