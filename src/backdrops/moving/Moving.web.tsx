import { type ComponentRef, memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { afterFrame } from '@/platform/afterFrame';
import { browserKeyframes } from '@/ui/motion/browserKeyframes';
import { writing } from '@/ui/motion/writing';
import { type MovingProps, timing } from './movingProps';
import { useRunStore } from './runs';

/** Played by the browser itself, and paused without a re-render. */
export const Moving = memo(function Moving(props: MovingProps) {
  const { keyframes, seconds, beat, style, children } = props;
  const { delay, frames } = timing(props);
  const isOnce = beat !== undefined;
  const view = useRef<ComponentRef<typeof View>>(null);
  const reached = useRef({ beat, time: 0 });
  const runs = useRunStore();

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    if (reached.current.beat !== beat) reached.current = { beat, time: 0 };
    const duration = 1000 * seconds;
    const whole = { delay, iterations: isOnce ? 1 : Infinity };
    const easing = frames ? `steps(${frames})` : 'linear';
    const animation = element.animate(
      browserKeyframes(keyframes).map((keyframe) => ({ ...keyframe, easing })),
      { duration, ...whole, fill: 'both' },
    );
    animation.currentTime = reached.current.time;
    element.style.willChange = '';
    let isMoving = true;
    let isOver = false;

    const start = () => {
      element.style.willChange = '';
      if (animation.playState === 'idle') animation.play();
      animation.effect?.updateTiming(whole);
      animation.currentTime = reached.current.time;
    };
    // Shorten the animation to end where it is, in place of pausing or cancelling it: a paused animation
    // costs the browser work in every frame, and a cancelled one has it lay out its layers anew.
    const stop = () => {
      const time = Number(animation.currentTime);
      reached.current.time = time;
      animation.effect?.updateTiming({
        delay: Math.min(delay, time),
        iterations: Math.min(whole.iterations, Math.max(0, (time - delay) / duration)),
      });
    };
    // Keep what is shown, but as plain styles: the animation and its layer go.
    const flatten = () => {
      const { transform, opacity } = getComputedStyle(element);
      Object.assign(element.style, { transform, opacity, willChange: 'auto' });
      animation.cancel();
    };
    // After the last keyframe the layer isn't needed until the next beat. If it fills the window, it would make
    // every frame of other animations expensive.
    animation.onfinish = () => {
      // `stop` finishes the animation, too.
      if (!isMoving || animation.playState !== 'finished') return;
      isOver = true;
      reached.current.time = Number(animation.currentTime);
      flatten();
    };
    const follow = () => {
      if (isOver) return;
      const should = runs.getState().runs;
      if (should !== isMoving) {
        isMoving = should;
        if (should) start();
        else stop();
      }
      if (!isMoving && writing.getState().writes && animation.playState !== 'idle') flatten();
    };
    follow();
    // A frame later: the tab or note that the user opens, or their scrolling, is drawn first.
    let isMounted = true;
    const followIfMounted = () => isMounted && follow();
    const followLater = () => afterFrame(followIfMounted);
    const leaveRuns = runs.subscribe(followLater);
    const leaveWriting = writing.subscribe(followLater);
    return () => {
      isMounted = false;
      leaveRuns();
      leaveWriting();
      if (isMoving && !isOver) stop();
      animation.cancel();
    };
  }, [keyframes, seconds, delay, frames, isOnce, beat, runs]);

  return (
    <View ref={view} style={[styles.corner, style]}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: 0, top: 0, willChange: 'transform, opacity' },
});
