import { type ComponentRef, memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { afterFrame } from '@/platform/afterFrame';
import { browserKeyframes } from '@/ui/motion/browserKeyframes';
import { writing } from '@/ui/motion/writing';
import { type MovingProps, timing } from './movingProps';
import { useRunStore } from './runs';

/** Moved by the browser itself, and stopped without a word to the views. */
export const Moving = memo(function Moving(props: MovingProps) {
  const { keyframes, seconds, beat, style, children } = props;
  const { delay, moves } = timing(props);
  const isOnce = beat !== undefined;
  const view = useRef<ComponentRef<typeof View>>(null);
  const reached = useRef({ beat, time: 0 });
  const runs = useRunStore();

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    if (reached.current.beat !== beat) reached.current = { beat, time: 0 };
    const duration = 1000 * seconds;
    const whole = { delay, iterations: isOnce ? 1 : Infinity };
    const easing = moves ? `steps(${moves})` : 'linear';
    const animation = element.animate(
      browserKeyframes(keyframes).map((keyframe) => ({ ...keyframe, easing })),
      { duration, ...whole, fill: 'both' },
    );
    animation.currentTime = reached.current.time;
    let isMoving = true;

    const start = () => {
      element.style.willChange = '';
      if (animation.playState === 'idle') animation.play();
      animation.effect?.updateTiming(whole);
      animation.currentTime = reached.current.time;
    };
    // The browser looks after one that is paused in every frame, and lays out its layers anew when one is
    // gone. So this one ends where it is, and stays at that picture.
    const stop = () => {
      const time = Number(animation.currentTime);
      reached.current.time = time;
      animation.effect?.updateTiming({
        delay: Math.min(delay, time),
        iterations: Math.min(whole.iterations, Math.max(0, (time - delay) / duration)),
      });
    };
    // It stays at that picture without its layer and its animation.
    const lieFlat = () => {
      const { transform, opacity } = getComputedStyle(element);
      Object.assign(element.style, { transform, opacity, willChange: 'auto' });
      animation.cancel();
    };
    const follow = () => {
      const should = runs.getState().runs;
      if (should !== isMoving) {
        isMoving = should;
        if (should) start();
        else stop();
      }
      if (!isMoving && writing.getState().writes && animation.playState !== 'idle') lieFlat();
    };
    follow();
    // Whoever opens a tab or a note, or scrolls, sees that first.
    let isHere = true;
    const followIfHere = () => isHere && follow();
    const followLater = () => afterFrame(followIfHere);
    const leaveRuns = runs.subscribe(followLater);
    const leaveWriting = writing.subscribe(followLater);
    return () => {
      isHere = false;
      leaveRuns();
      leaveWriting();
      if (isMoving) stop();
      animation.cancel();
    };
  }, [keyframes, seconds, delay, moves, isOnce, beat, runs]);

  return (
    <View ref={view} style={[styles.corner, style]}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: 0, top: 0, willChange: 'transform, opacity' },
});
