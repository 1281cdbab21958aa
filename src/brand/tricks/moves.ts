import type { ComponentRef } from 'react';
import type { View } from 'react-native';
import { makeMutable, useAnimatedStyle } from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

// Where the squiggle and the titles stand. Views only read it; who moves them is in `playTricks`, which the
// browser brings later.

/** How far a list is pulled beyond its top. */
export const todayPull = makeMutable(0);
/** Of a pull that is held, 0 to 1, and how it makes the squiggle tremble. */
export const slingTension = makeMutable(0);
export const slingShake = makeMutable(0);
/** How far a title is on its way after such a pull: up and away, or once around. */
export const slingFling = makeMutable(0);
export const slingOrbit = makeMutable(0);
/** 1 while the squiggle is out, and runs about elsewhere. */
export const squiggleAway = makeMutable(0);

/** Of the squiggle after the application's name. */
export const trick = {
  lift: makeMutable(0),
  shiver: makeMutable(0),
  /** In degrees. */
  spin: makeMutable(0),
  wobble: makeMutable(0),
  /** How much of its height is left. */
  flat: makeMutable(1),
};

/** The application's name on Today, for who starts from there. */
export const wordmarkSpot: { view: ComponentRef<typeof View> | null } = { view: null };

export function useTricksOn(): boolean {
  const funExtras = useNotes(({ settings }) => settings.funExtras);
  return !useReducedMotion() && funExtras;
}

/** Of a title that a tense pull throws away when it is let go. */
export function useFlingStyle() {
  const on = useTricksOn();
  return useAnimatedStyle(() => {
    const flung = on ? slingFling.get() : 0;
    const around = on ? slingOrbit.get() : 0;
    const angle = around * 2 * Math.PI;
    return {
      transform: [
        { translateY: -260 * flung + 150 * (1 - Math.cos(angle)) },
        { translateX: 90 * flung + 150 * Math.sin(angle) },
        { rotate: `${-28 * flung + 720 * around}deg` },
      ],
    };
  }, [on]);
}

/** Of a squiggle that is drawn out like a rubber band. */
export function useStretchStyle() {
  const on = useTricksOn();
  return useAnimatedStyle(() => {
    const pulled = Math.min(todayPull.get(), 140) / 140;
    // It springs back beyond its own length, but never to a mere line.
    const stretch = on ? Math.max(0.7, 1 + pulled + 0.9 * slingTension.get()) : 1;
    return {
      transform: [
        { translateY: on ? slingShake.get() : 0 },
        { scaleX: stretch },
        { scaleY: 1 / Math.sqrt(stretch) },
      ],
    };
  }, [on]);
}

export function useTrickStyle() {
  const on = useTricksOn();
  return useAnimatedStyle(() => {
    const turn = on ? trick.spin.get() + 16 * trick.wobble.get() : 0;
    return {
      opacity: 1 - squiggleAway.get(),
      transform: [
        { translateY: on ? trick.lift.get() : 0 },
        { translateX: on ? trick.shiver.get() : 0 },
        { rotate: `${turn}deg` },
        { scaleY: on ? trick.flat.get() : 1 },
      ],
    };
  }, [on]);
}
