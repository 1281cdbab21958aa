import { type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  css,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { G } from 'react-native-svg';
import { useRuns } from '@/backdrops/moving/runs';
import type { GameSave, GameSkill } from '@/model/game/gameSave';
import { gearById, toolTier } from '@/model/game/gear';
import { PETS } from '@/model/game/pets';
import { own } from '@/model/own';
import { StillSvg } from '@/theme/marks/StillSvg';
import { bounce } from '@/ui/motion/motion';
import { type Shape, Shapes } from '../art/Shapes';
import { aPiece } from '../kit/words';
import {
  armOf,
  BROWS_AND_NOSE,
  bodyOf,
  CREST,
  capeOf,
  EYES,
  HAND,
  HEAD,
  LIDS,
  legOf,
  MOUTH,
  SNORES,
  WHISKERS,
} from './body';
import { coversCrest, HATS, UMBRELLA } from './hats';
import { PET_ART } from './petArt';
import { toolOf } from './tools';

export type Pose = 'idle' | 'walk' | 'dance' | 'rain' | 'nap';

type HeroProps = {
  game: Pick<GameSave, 'worn' | 'pet'>;
  /** The skill he uses right now, which determines the tool in his hand. */
  skill: GameSkill | null;
  pose?: Pose;
  /** The scale. At 1 he is 96 by 128. */
  size?: number;
  /** Each change swings his tool once. */
  swingKey?: number;
  onPress?: () => void;
};

/** The hero, Sir Vuvazeruvud, with all that he wears. */
export function SirWiggleton({
  game,
  skill,
  pose = 'idle',
  size = 1,
  swingKey,
  onPress,
}: HeroProps) {
  const { worn } = game;
  const box = { width: BOX.width * size, height: BOX.height * size };
  const pet = PETS.find(({ id }) => id === game.pet);
  const hat = own(worn, 'hat');
  const isFast = pose === 'walk' || pose === 'dance';
  const leg = legOf(own(worn, 'boots'));
  const asleep = pose === 'nap';
  const crest = pose !== 'rain' && coversCrest(hat ?? '') ? [] : CREST;

  const figure = (
    <>
      <Moving keyframes={pose === 'dance' ? DANCE : BOB} fast={isFast}>
        <Layer size={size} of={capeOf(own(worn, 'cape'))} />
        {HIPS.map(([x, y], index) => (
          <Moving
            key={x}
            keyframes={isFast ? STRIDE : SHUFFLE}
            fast={isFast}
            backwards={index === 1}
            around={[x, y]}
          >
            <Layer size={size} of={leg} at={`translate(${x} ${y})`} />
          </Moving>
        ))}
        <Layer size={size} of={[...bodyOf(own(worn, 'body')), ...crest, ...HEAD, ...EYES]} />
        {asleep ? <Layer size={size} of={LIDS} /> : <Blinking size={size} />}
        <Layer
          size={size}
          of={[
            ...(asleep ? SNORES : MOUTH),
            ...BROWS_AND_NOSE,
            ...WHISKERS,
            ...(pose === 'rain' ? UMBRELLA : (own(HATS, hat ?? '') ?? [])),
            ...armOf(own(worn, 'body')),
          ]}
        />
        {skill && (
          <Swinging swingKey={swingKey}>
            <Layer
              size={size}
              of={toolOf(skill, toolTier(game, skill))}
              at={`translate(${GRIP.join(' ')})`}
            />
          </Swinging>
        )}
        <Layer size={size} of={HAND} />
      </Moving>
      {pet && (
        <Moving keyframes={HOP} fast={isFast}>
          <Layer size={size} of={PET_ART[pet.id]} at="translate(-20 99)" />
        </Moving>
      )}
    </>
  );

  if (!onPress) {
    return (
      <View aria-hidden style={box}>
        {figure}
      </View>
    );
  }
  const headgear = gearById(hat ?? '');
  const looks = `${headgear ? `, wearing ${aPiece(headgear.name)}` : ''}${pet ? `, with ${pet.name}` : ''}`;
  return (
    <Pressable
      role="button"
      aria-label={`Sir Vuvazeruvud${asleep ? ', asleep. Tap to wake him' : looks}`}
      style={box}
      onPress={onPress}
    >
      {figure}
    </Pressable>
  );
}

const BOX = { width: 96, height: 128 };
/** Hats, tools and pets reach beyond the box. */
const FRAME = { x: -34, y: -42, width: 150, height: 172 };
type Point = readonly [x: number, y: number];
const HIPS: readonly Point[] = [
  [41, 102],
  [56, 102],
];
const GRIP: Point = [81, 82];

const originOf = ([x, y]: Point) => `${(100 * x) / BOX.width}% ${(100 * y) / BOX.height}%` as const;

type LayerProps = { size: number; of: readonly Shape[]; at?: string };

function Layer({ size, of, at }: LayerProps) {
  if (of.length === 0) return null;
  const { x, y, width, height } = FRAME;
  return (
    <View style={[styles.layer, { left: x * size, top: y * size }]}>
      <StillSvg
        width={width * size}
        height={height * size}
        viewBox={`${x} ${y} ${width} ${height}`}
      >
        <G transform={at}>
          <Shapes of={of} />
        </G>
      </StillSvg>
    </View>
  );
}

type MovingProps = {
  keyframes: ReturnType<typeof css.keyframes>;
  fast: boolean;
  backwards?: boolean;
  around?: Point;
  children: ReactNode;
};

/** Plays keyframes back and forth without end. */
function Moving({ keyframes, fast, backwards = false, around = [48, 128], children }: MovingProps) {
  const runs = useRuns();
  return (
    <Animated.View
      style={[
        StyleSheet.absoluteFill,
        { transformOrigin: originOf(around) },
        runs && {
          animationName: keyframes,
          animationDuration: fast ? 220 : 1100,
          animationTimingFunction: 'ease-in-out',
          animationDirection: backwards ? 'alternate-reverse' : 'alternate',
          animationIterationCount: 'infinite',
        },
      ]}
    >
      {children}
    </Animated.View>
  );
}

function Blinking({ size }: { size: number }) {
  const runs = useRuns();
  return (
    <Animated.View style={[StyleSheet.absoluteFill, styles.open, runs && animations.blinking]}>
      <Layer size={size} of={LIDS} />
    </Animated.View>
  );
}

const AT_REST = 20;
const STRUCK = 62;

function Swinging({ swingKey = 0, children }: { swingKey?: number; children: ReactNode }) {
  const swing = useSharedValue(0);
  useEffect(() => {
    if (swingKey > 0) swing.set(withSequence(withTiming(1, { duration: 110 }), bounce(0)));
  }, [swing, swingKey]);
  const swinging = useAnimatedStyle(() => ({
    transform: [{ rotate: `${AT_REST + STRUCK * swing.get()}deg` }],
  }));
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { transformOrigin: originOf(GRIP) }, swinging]}>
      {children}
    </Animated.View>
  );
}

const turning = (angle: number) =>
  css.keyframes({
    from: { transform: [{ rotate: `${-angle}deg` }] },
    to: { transform: [{ rotate: `${angle}deg` }] },
  });
const rising = (height: number) =>
  css.keyframes({
    from: { transform: [{ translateY: 0 }] },
    to: { transform: [{ translateY: -height }] },
  });
const BOB = rising(3);
const HOP = rising(4);
const DANCE = turning(10);
const STRIDE = turning(20);
const SHUFFLE = turning(3);
const BLINK = css.keyframes({
  '0%': { opacity: 0 },
  '94%': { opacity: 0 },
  '95.5%': { opacity: 1 },
  '98.5%': { opacity: 1 },
  '100%': { opacity: 0 },
});

const animations = css.create({
  blinking: { animationName: BLINK, animationDuration: 3000, animationIterationCount: 'infinite' },
});

const styles = StyleSheet.create({
  layer: { position: 'absolute', pointerEvents: 'none' },
  open: { opacity: 0 },
});
