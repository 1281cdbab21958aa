import type { ComponentRef } from 'react';
import type { View } from 'react-native';
import { makeMutable, useAnimatedStyle } from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

// The animated values of the squiggle and the titles. Views only read them. `playTricks` and `playPulls`
// change them, which the browser loads later.

/** The distance that a list is pulled beyond its top. */
export const todayPull = makeMutable(0);
/** The tension of a pull that the user holds, from 0 to 1. */
export const slingTension = makeMutable(0);
/** The offset of the squiggle that trembles under this tension. */
export const slingShake = makeMutable(0);
/** After such a pull, the progress of a title that flies away, from 0 to 1. */
export const slingFling = makeMutable(0);
/** In Crazy Style, the progress of a title that flies in a circle, from 0 to 1. */
export const slingOrbit = makeMutable(0);
/** 1 while the squiggle runs around the window (`SquiggleRun`), and so is missing after the name. */
export const squiggleAway = makeMutable(0);

/** The tricks of the squiggle after the application's name. */
export const trick = {
  lift: makeMutable(0),
  shiver: makeMutable(0),
  /** The rotation in degrees. */
  spin: makeMutable(0),
  wobble: makeMutable(0),
  scaleY: makeMutable(1),
};

/** The application's name on Today, from which `SquiggleRun` starts. */
export const wordmarkSpot: { view: ComponentRef<typeof View> | null } = { view: null };

export function useTricksOn(): boolean {
  const funExtras = useNotes(({ settings }) => settings.funExtras);
  return !useReducedMotion() && funExtras;
}

/** The style of a title, which flies away when the user releases a tense pull. */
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

/** The style of a squiggle that a pull stretches like a rubber band. */
export function useStretchStyle() {
  const on = useTricksOn();
  return useAnimatedStyle(() => {
    const pulled = Math.min(todayPull.get(), 140) / 140;
    // The spring overshoots when it goes back. Don't let the squiggle get too short.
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
    const degrees = on ? trick.spin.get() + 16 * trick.wobble.get() : 0;
    return {
      opacity: 1 - squiggleAway.get(),
      transform: [
        { translateY: on ? trick.lift.get() : 0 },
        { translateX: on ? trick.shiver.get() : 0 },
        { rotate: `${degrees}deg` },
        { scaleY: on ? trick.scaleY.get() : 1 },
      ],
    };
  }, [on]);
}
