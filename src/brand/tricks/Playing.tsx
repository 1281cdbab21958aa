import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import type { SquigglePlaces } from '../Lettering';
import { useStretchStyle, useTrickStyle } from './moves';

type PlayingProps = SquigglePlaces & { children: ReactNode };

const turningAt = (across: number) => ({ transformOrigin: [`${100 * across}%`, '88%', 0] });

/** Stretches a squiggle while the user pulls a list. */
export function Stretching({ start, children }: Omit<PlayingProps, 'middle'>) {
  return (
    <Animated.View style={[styles.over, turningAt(start), useStretchStyle()]}>
      {children}
    </Animated.View>
  );
}

/** Also animates the tricks of the squiggle after the application's name. */
export function Playing({ start, middle, children }: PlayingProps) {
  return (
    <Stretching start={start}>
      <Animated.View style={[styles.over, turningAt(middle), useTrickStyle()]}>
        {children}
      </Animated.View>
    </Stretching>
  );
}

const styles = StyleSheet.create({ over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
