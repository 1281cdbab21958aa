import { type ComponentRef, memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Look } from '@/ui/motion/motion';
import { type MovingProps, timing } from './movingProps';
import { useRunStore } from './runs';

/** Moved by the browser itself, and stopped without a word to the views. */
export const Moving = memo(function Moving(props: MovingProps) {
  const { film, seconds, beat, style, children } = props;
  const { delay, moves } = timing(props);
  const isOnce = beat !== undefined;
  const view = useRef<ComponentRef<typeof View>>(null);
  const reached = useRef<{ beat?: number; time: CSSNumberish | null }>({ time: null });
  const runs = useRunStore();

  useEffect(() => {
    const element = view.current as unknown as HTMLElement;
    const easing = moves ? `steps(${moves})` : 'linear';
    const animation = element.animate(
      film.map((look) => ({ ...frameOf(look), easing })),
      { duration: 1000 * seconds, delay, iterations: isOnce ? 1 : Infinity, fill: 'both' },
    );
    animation.pause();
    // In a window of another size it goes on from where it was.
    animation.currentTime = (reached.current.beat === beat && reached.current.time) || 0;
    const follow = () => {
      const [from, to] = runs.getState().runs
        ? (['paused', 'play'] as const)
        : (['running', 'pause'] as const);
      // One that has ended would begin again.
      if (animation.playState === from) animation[to]();
    };
    follow();
    const leave = runs.subscribe(follow);
    return () => {
      leave();
      reached.current = { beat, time: animation.currentTime };
      animation.cancel();
    };
  }, [film, seconds, delay, moves, isOnce, beat, runs]);

  return (
    <View ref={view} style={[styles.corner, style]}>
      {children}
    </View>
  );
});

const frameOf = ({ opacity, x = 0, y = 0, scale = 1, turn = 0 }: Partial<Look>): Keyframe => ({
  ...(opacity !== undefined && { opacity }),
  transform: `translate(${x}px, ${y}px) scale(${scale}) rotate(${turn}deg)`,
});

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: 0, top: 0 },
});
