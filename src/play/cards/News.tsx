import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { HEADLINE_MS, headlineAt } from '@/model/play/headlines';
import { announce } from '@/platform/announce';
import { now } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { SYSTEM_SERIF } from '@/platform/systemFonts';
import { whileIdle } from '@/ui/motion/whileIdle';
import { useNearScreen } from '@/ui/scroll/nearScreen';
import { Card } from './Card';
import type { CardSkin } from './cardSkin';
import { Steady } from './Steady';

const SKIN: CardSkin = {
  bg: '#F6F1E4',
  border: '#1A1A1A',
  title: '#B91C1C',
  dim: '#6B6252',
  ink: '#141414',
};

/** A newspaper with another headline every few seconds. */
export const News = () => (
  <Card title="THE VELLUMARY TIMES" right="EXTRA! EXTRA!" skin={SKIN}>
    <View style={styles.rule} />
    <Steady lines={2} lineHeight={25}>
      <Headline />
    </Steady>
  </Card>
);

/** The card remounts after each note that is written, so this is remembered outside of it. */
let hasSpoken = false;

/** Changes only while it can be seen. A screen reader says the first one, and none of those that follow. */
function Headline() {
  const [view, isNear] = useNearScreen(0);
  const isSeen = useIsFocused() && isNear;
  const [moment, setMoment] = useState(now);
  const headline = headlineAt(moment);

  useEffect(() => {
    if (!isSeen) return;
    return whileIdle(() => every(HEADLINE_MS, () => setMoment(now())));
  }, [isSeen]);
  useEffect(() => {
    if (!isSeen || hasSpoken) return;
    hasSpoken = true;
    announce(headline);
  }, [isSeen, headline]);

  return (
    <View ref={view}>
      <Text style={styles.headline}>{headline}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  rule: { height: 2, marginBottom: 10, backgroundColor: SKIN.border },
  headline: {
    fontFamily: SYSTEM_SERIF,
    fontWeight: '700',
    fontSize: 19,
    lineHeight: 25,
    color: SKIN.ink,
  },
});
