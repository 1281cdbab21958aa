import { useEffect } from 'react';
import {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { type Dig, hitsLeft, isOpen } from '@/model/play/dig';
import { bounce } from '@/ui/motion/motion';
import { type Feel, shinesThrough } from './createGeodeGame';

const SHAKES: Readonly<Record<Feel, number>> = { heavy: 9, medium: 6, light: 3 };
/** How far a rolling rock moves up and down. */
const HEIGHT = 32;

const SPLIT = { damping: 11, stiffness: 120, mass: 1 };
const ROLL = { damping: 14, stiffness: 90, mass: 1 };
const HIT = { damping: 8, stiffness: 300, mass: 1 };
const THUNK = { damping: 10, stiffness: 300, mass: 1 };

const to = (value: number, duration: number) => withTiming(value, { duration });

/** The animated styles of a rock that shakes, rolls away, glows and breaks. `way` is how far it can roll. */
export function useRockMoves(dig: Dig, way: number) {
  const shake = useSharedValue(0);
  const pop = useSharedValue(1);
  const split = useSharedValue(0);
  const glow = useSharedValue(0);
  const rx = useSharedValue(0);
  const ry = useSharedValue(0);
  const turns = useSharedValue(0);

  const { geode } = dig;
  const { event } = geode;
  const opened = isOpen(dig);
  const [hits = 0] = dig.hits;

  useEffect(() => {
    split.set(opened ? bounce(1, SPLIT) : 0);
  }, [opened, split]);

  const glints = event.kind !== 'cluster' && shinesThrough(geode) !== null && hitsLeft(dig) <= 1;
  useEffect(() => {
    glow.set(glints ? withSequence(to(1, 180), to(0.35, 600)) : 0);
  }, [glints, glow]);

  useEffect(() => {
    const spot = event.kind === 'roll' ? event.spots[hits] : undefined;
    if (event.kind !== 'roll' || way === 0) {
      rx.set(0);
      ry.set(0);
      turns.set(0);
      return;
    }
    if (!spot) return; // The rock is open, and stays where it is.
    const x = (spot.x - 0.5) * way;
    const y = (spot.y - 0.5) * HEIGHT;
    if (hits === 0) {
      rx.set(x);
      ry.set(y);
      return;
    }
    rx.set(bounce(x, ROLL));
    ry.set(bounce(y, ROLL));
    const turned = Math.round(turns.get()) + (spot.x > 0.5 ? 1 : -1);
    turns.set(withTiming(turned, { duration: 500, easing: Easing.out(Easing.quad) }));
  }, [event, hits, way, rx, ry, turns]);

  const style = useAnimatedStyle(() => ({
    transform: [
      { translateX: shake.get() + rx.get() },
      { translateY: ry.get() },
      { rotate: `${360 * turns.get()}deg` },
      { scale: pop.get() },
    ],
  }));

  const glowing = useAnimatedStyle(() => ({
    opacity: glow.get(),
    transform: [{ translateX: rx.get() }, { translateY: ry.get() }],
  }));

  return {
    style,
    split,
    glowing,
    shake(feel: Feel) {
      const far = SHAKES[feel];
      shake.set(withSequence(to(-far, 40), to(far, 60), to(-far / 2, 60), to(0, 60)));
      pop.set(withSequence(to(0.93, 50), bounce(1, HIT)));
    },
    thunk() {
      pop.set(withSequence(to(0.97, 40), bounce(1, THUNK)));
    },
  };
}
