import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { HEADLINE_MS, headlineAt } from '@/model/play/headlines';
import { now } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { SYSTEM_SERIF } from '@/platform/systemFonts';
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
export function News() {
  const [moment, setMoment] = useState(now);
  useEffect(() => every(HEADLINE_MS, () => setMoment(now())), []);
  const headline = headlineAt(moment);
  return (
    <Card title="THE VELLUMARY TIMES" right="EXTRA! EXTRA!" skin={SKIN}>
      <View style={styles.rule} />
      <Steady lines={2} lineHeight={25}>
        {/* Screen readers announce new text in a live region that already existed, so only the text is replaced. */}
        <View aria-live="polite">
          <Text key={headline} style={styles.headline}>
            {headline}
          </Text>
        </View>
      </Steady>
    </Card>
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
