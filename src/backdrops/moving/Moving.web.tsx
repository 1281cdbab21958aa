import { type ComponentRef, memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { frameOf } from '@/ui/motion/frameOf';
import { type MovingProps, timing } from './movingProps';
import { pictureAt } from './pictureAt';
import { useRunStore } from './runs';

/** Moved by the browser itself, and stopped without a word to the views. */
export const Moving = memo(function Moving(props: MovingProps) {
  const { film, seconds, beat, style, children } = props;
  const { delay, moves } = timing(props);
  const isOnce = beat !== undefined;
  const view = useRef<ComponentRef<typeof View>>(null);
  const reached = useRef({ beat, time: 0 });
  const runs = useRunStore();

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    if (reached.current.beat !== beat) reached.current = { beat, time: 0 };
    let animation: Animation | null = null;

    const start = () => {
      const easing = moves ? `steps(${moves})` : 'linear';
      animation = element.animate(
        film.map((look) => ({ ...frameOf(look), easing })),
        { duration: 1000 * seconds, delay, iterations: isOnce ? 1 : Infinity, fill: 'both' },
      );
      animation.currentTime = reached.current.time;
    };
    // Even one that is paused has the browser look after it in every frame, so none is left.
    const stop = () => {
      if (!animation) return;
      reached.current.time = Number(animation.currentTime);
      const progress = animation.effect?.getComputedTiming().progress ?? 0;
      Object.assign(element.style, frameOf(pictureAt(film, progress)));
      animation.cancel();
      animation = null;
    };
    const follow = ({ runs: should } = runs.getState()) => {
      if (should === (animation !== null)) return;
      if (should) start();
      else stop();
    };
    start();
    follow();
    const leave = runs.subscribe((state) => follow(state));
    return () => {
      leave();
      stop();
    };
  }, [film, seconds, delay, moves, isOnce, beat, runs]);

  return (
    <View ref={view} style={[styles.corner, style]}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: 0, top: 0, willChange: 'transform, opacity' },
});
