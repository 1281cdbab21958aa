import { useEffect, useId, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle, Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { roll } from '@/model/play/roll';
import { announce } from '@/platform/announce';
import { after } from '@/platform/clock';
import { impactAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { Card } from './Card';
import { SmallText } from './CardText';
import { CoinFace } from './CoinFace';
import type { CardSkin } from './cardSkin';

const SKIN: CardSkin = {
  bg: '#FEF3C7',
  border: '#B45309',
  title: '#92400E',
  dim: '#A16207',
  ink: '#451A03',
};
const SIZE = 52;

/** Two dice and a coin, thrown with a tap. */
export function DiceAndCoin() {
  const [rolled, setRolled] = useState(() => roll());
  const spin = useSharedValue(0);
  const landing = useRef(() => {});
  useEffect(() => () => landing.current(), []);

  const [a, b] = rolled.dice;
  const again = () => {
    void impactAsync('heavy');
    spin.set(0);
    spin.set(withSequence(withTiming(1, { duration: 380 }), withTiming(0, { duration: 0 })));
    landing.current();
    landing.current = after(200, () => {
      const next = roll();
      setRolled(next);
      announce(`${next.dice[0]} and ${next.dice[1]}, ${next.coin}`);
    });
  };
  const spinning = useAnimatedStyle(() => ({
    transform: [
      { rotate: `${360 * spin.get()}deg` },
      { scale: 1 - 0.2 * Math.sin(Math.PI * spin.get()) },
    ],
  }));
  return (
    <Card title="🎲 DICE & COIN" right="For deciding dinner" skin={SKIN}>
      <Bouncy
        role="button"
        aria-label={`Dice show ${a} and ${b}, coin shows ${rolled.coin}. Tap to roll again`}
        style={styles.row}
        onPress={again}
      >
        <Animated.View style={spinning}>
          <Die n={a} />
        </Animated.View>
        <Animated.View style={spinning}>
          <Die n={b} />
        </Animated.View>
        <Animated.View style={spinning}>
          <CoinFace side={rolled.coin} size={SIZE} />
        </Animated.View>
      </Bouncy>
      <SmallText skin={SKIN} style={styles.line}>
        {`${a + b} · ${rolled.coin}. Tap to roll again`}
      </SmallText>
    </Card>
  );
}

const LEFT = 14;
const MIDDLE = 26;
const RIGHT = 38;
const CORNERS = [
  [LEFT, LEFT],
  [RIGHT, RIGHT],
  [RIGHT, LEFT],
  [LEFT, RIGHT],
] as const;
const SIDES = [
  [LEFT, MIDDLE],
  [RIGHT, MIDDLE],
] as const;

/** The positions of a die's pips: one in the middle for odd numbers, and the others in pairs. */
const pipsOf = (n: number) => [
  ...(n % 2 === 1 ? [[MIDDLE, MIDDLE] as const] : []),
  ...CORNERS.slice(0, n === 6 ? 4 : n - (n % 2)),
  ...(n === 6 ? SIDES : []),
];

function Die({ n }: { n: number }) {
  const id = useId();
  return (
    <Svg width={SIZE} height={SIZE} aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0.6" y2="1">
          <Stop offset="0.4" stopColor="#FFFFFF" />
          <Stop offset="1" stopColor="#F1E3C8" />
        </LinearGradient>
      </Defs>
      <Rect
        x={1}
        y={1}
        width={SIZE - 2}
        height={SIZE - 2}
        rx={12}
        fill={`url(#${id})`}
        stroke="#92400E"
        strokeWidth={2}
      />
      {pipsOf(n).map(([x, y]) => (
        <Circle key={`${x} ${y}`} cx={x} cy={y} r={4.6} fill="#451A03" />
      ))}
    </Svg>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignSelf: 'center',
    gap: 18,
    paddingVertical: 10,
    paddingHorizontal: 12,
  },
  line: { marginTop: 4, textAlign: 'center' },
});
