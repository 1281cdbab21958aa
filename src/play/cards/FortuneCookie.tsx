import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { FORTUNES, luckyNumbers } from '@/model/play/fortunes';
import { ofTheDay } from '@/model/play/ofTheDay';
import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { keepWidgets } from '../extras/keepWidgets';
import { Card } from './Card';
import { CardText, SmallText } from './CardText';
import type { CardSkin } from './cardSkin';

const SKIN: CardSkin = {
  bg: '#FFF4E0',
  border: '#C2410C',
  title: '#9A3412',
  dim: '#A16207',
  ink: '#431407',
};

/** One fortune a day. */
export function FortuneCookie() {
  const today = useTodayKey();
  const isCracked = useNotes(({ settings }) => settings.crazyWidgets.fortuneDay === today);
  const [wasCracked] = useState(isCracked);
  const reduced = useReducedMotion();
  const crack = () => {
    void impactAsync('heavy');
    keepWidgets({ fortuneDay: today });
  };
  return (
    <Card
      title="🥠 FORTUNE COOKIE"
      right={isCracked ? 'Today’s fortune' : 'One a day'}
      skin={SKIN}
      radius={22}
    >
      {isCracked ? (
        <Animated.View
          aria-live="polite"
          style={[styles.paper, !wasCracked && !reduced && animations.pulledOut]}
        >
          <CardText skin={SKIN} style={styles.fortune}>
            {ofTheDay(FORTUNES, today)}
          </CardText>
          <SmallText skin={SKIN} style={styles.numbers}>
            Lucky numbers: {luckyNumbers(today).join(' ')}
          </SmallText>
        </Animated.View>
      ) : (
        <Bouncy
          role="button"
          aria-label="Crack open today’s fortune cookie"
          style={styles.cookie}
          onPress={crack}
        >
          <Text allowFontScaling={false} style={styles.emoji}>
            🥠
          </Text>
          <SmallText skin={SKIN}>Tap to crack it open</SmallText>
        </Bouncy>
      )}
    </Card>
  );
}

const PULL_OUT = css.keyframes({
  from: { opacity: 0, transform: [{ translateY: 10 }, { scaleX: 0.15 }] },
  to: { opacity: 1, transform: [{ translateY: 0 }, { scaleX: 1 }] },
});

const animations = css.create({
  pulledOut: {
    animationName: PULL_OUT,
    animationDuration: 320,
    animationTimingFunction: 'ease-out',
  },
});

const styles = StyleSheet.create({
  cookie: { alignItems: 'center', gap: 4, minHeight: 104, justifyContent: 'center' },
  emoji: { fontSize: 56, lineHeight: 70 },
  paper: {
    minHeight: 104,
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: '#F5B5A0',
    backgroundColor: '#FFFFFF',
  },
  fortune: { textAlign: 'center' },
  numbers: { fontSize: 11, textAlign: 'center', color: '#9F1D1D' },
});
