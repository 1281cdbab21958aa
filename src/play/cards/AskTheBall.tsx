import { useEffect, useId, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle, Defs, Ellipse, RadialGradient, Stop } from 'react-native-svg';
import { inTurns } from '@/model/inTurns';
import { BALL_ANSWERS } from '@/model/play/ballAnswers';
import type { Millis } from '@/model/records';
import { announce } from '@/platform/announce';
import { after } from '@/platform/clock';
import { BRAND_FONT } from '@/theme/fonts';
import { impactAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { Card } from './Card';
import type { CardSkin } from './cardSkin';

const SKIN: CardSkin = {
  bg: '#111827',
  border: '#6366F1',
  title: '#C7D2FE',
  dim: '#9CA3AF',
  ink: '#E0E7FF',
};
const SIZE = 150;
const WINDOW = 86;
const THINKS_MS: Millis = 420;

const nextAnswer = inTurns(BALL_ANSWERS);

/** A magic ball that answers any question at random. */
export function AskTheBall() {
  const [answer, setAnswer] = useState<string | null>(null);
  const shake = useSharedValue(0);
  const thinking = useRef(() => {});
  useEffect(() => () => thinking.current(), []);

  const ask = () => {
    void impactAsync('heavy');
    setAnswer(null);
    const to = (place: number, duration = 80) => withTiming(place, { duration });
    shake.set(withSequence(to(-10, 60), to(10), to(-6), to(0)));
    thinking.current();
    thinking.current = after(THINKS_MS, () => {
      const said = nextAnswer(Math.random);
      setAnswer(said);
      announce(said);
    });
  };
  const shaken = useAnimatedStyle(() => ({
    transform: [{ translateX: shake.get() }, { rotate: `${shake.get()}deg` }],
  }));
  return (
    <Card title="🔮 ASK THE BALL" right="Think of a question" skin={SKIN} radius={24}>
      <Animated.View style={[styles.ball, shaken]}>
        <Bouncy
          role="button"
          aria-label={
            answer === null
              ? 'Tap the ball for an answer'
              : `The ball says: ${answer}. Tap to ask again`
          }
          style={styles.face}
          onPress={ask}
        >
          <View style={styles.art}>
            <BallArt />
          </View>
          <View style={styles.window}>
            <Answer key={answer} text={answer ?? 'Tap me'} />
          </View>
        </Bouncy>
      </Animated.View>
    </Card>
  );
}

/** The ball's answer, which fades in as if it rose inside the ball. */
function Answer({ text }: { text: string }) {
  const up = useSharedValue(0);
  useEffect(() => {
    up.set(withTiming(1, { duration: 260 }));
  }, [up]);
  const rising = useAnimatedStyle(() => ({
    opacity: up.get(),
    transform: [{ scale: 0.7 + 0.3 * up.get() }],
  }));
  return (
    <Animated.View style={rising}>
      <Text numberOfLines={3} allowFontScaling={false} style={styles.answer}>
        {text}
      </Text>
    </Animated.View>
  );
}

function BallArt() {
  const id = useId();
  return (
    <Svg width={SIZE} height={SIZE} aria-hidden>
      <Defs>
        <RadialGradient id={id} cx="0.36" cy="0.26" r="0.8">
          <Stop offset="0" stopColor="#4B5563" />
          <Stop offset="0.3" stopColor="#161A23" />
          <Stop offset="1" stopColor="#000000" />
        </RadialGradient>
        <RadialGradient id={`${id}window`} cx="0.5" cy="0.4" r="0.65">
          <Stop offset="0" stopColor="#2B3A9B" />
          <Stop offset="1" stopColor="#111A52" />
        </RadialGradient>
      </Defs>
      <Circle cx={75} cy={75} r={73.5} fill={`url(#${id})`} stroke="#6366F1" strokeWidth={1.5} />
      <Circle
        cx={75}
        cy={75}
        r={WINDOW / 2}
        fill={`url(#${id}window)`}
        stroke="#05070D"
        strokeWidth={3}
      />
      <Ellipse
        cx={48}
        cy={26}
        rx={17}
        ry={7}
        fill="#FFFFFF"
        fillOpacity={0.22}
        transform="rotate(-32 48 26)"
      />
    </Svg>
  );
}

const styles = StyleSheet.create({
  art: { position: 'absolute' },
  ball: { alignSelf: 'center', marginVertical: 4 },
  face: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  window: { width: WINDOW - 12, height: WINDOW, alignItems: 'center', justifyContent: 'center' },
  answer: {
    fontFamily: BRAND_FONT.semibold,
    fontSize: 11,
    lineHeight: 15,
    textAlign: 'center',
    color: '#C7D2FE',
  },
});
