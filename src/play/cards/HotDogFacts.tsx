import { useState } from 'react';
import { Pressable } from 'react-native';
import { HOT_DOGS } from '@/model/play/hotDogs';
import { announce } from '@/platform/announce';
import { impactAsync } from '@/ui/haptics';
import { Card } from './Card';
import { CardText } from './CardText';
import type { CardSkin } from './cardSkin';
import { Steady } from './Steady';

const SKIN: CardSkin = {
  bg: '#FEF08A',
  border: '#DC2626',
  title: '#B91C1C',
  dim: '#A16207',
  ink: '#3F1D0B',
};

const randomIndex = (length: number) => Math.floor(Math.random() * length);

/** A random fact about hot dogs. A tap shows another one. */
export function HotDogFacts() {
  const [index, setIndex] = useState(() => randomIndex(HOT_DOGS.length));
  const fact = HOT_DOGS[index] ?? HOT_DOGS[0];
  const tellAnother = () => {
    void impactAsync('light');
    const next = (index + 1 + randomIndex(HOT_DOGS.length - 1)) % HOT_DOGS.length;
    setIndex(next);
    announce(HOT_DOGS[next] ?? '');
  };
  return (
    <Card title="🌭 HOT DOG FACTS" right="Tap for another" skin={SKIN} radius={22}>
      <Pressable
        role="button"
        aria-label={`${fact} Tap for another hot dog fact`}
        onPress={tellAnother}
      >
        <Steady lines={4} lineHeight={22}>
          <CardText skin={SKIN}>{fact}</CardText>
        </Steady>
      </Pressable>
    </Card>
  );
}
