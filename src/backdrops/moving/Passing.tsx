import { type ReactNode, useMemo } from 'react';
import type { ViewStyle } from 'react-native';
import type { Film } from './film';
import { Moving } from './Moving';

type PassingProps = {
  /** It begins and ends with nothing to be seen. */
  film: Film;
  seconds: number;
  /** Plays the film again with each beat, so many seconds later. */
  beat: number;
  after?: number;
  style?: ViewStyle;
  children?: ReactNode;
};

/** A still picture that comes by now and then. */
export function Passing({ film, seconds, beat, after = 0, ...rest }: PassingProps) {
  // The same pictures wouldn't start again: every other time the last one shows a little longer.
  const other = useMemo(() => ({ ...film, '99.99%': film['100%'] }), [film]);
  return (
    <Moving
      film={beat % 2 === 0 ? film : other}
      seconds={seconds}
      ahead={-after / seconds}
      once
      {...rest}
    />
  );
}
