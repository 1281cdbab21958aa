// Entrance animations for the parts of a picture. Each is a part of a view's style, and starts
// again when the view gets another key.
import { type CSSAnimationProperties, css, cubicBezier } from 'react-native-reanimated';
import type { Millis } from '@/model/records';

const SOFTLY = cubicBezier(0.215, 0.61, 0.355, 1);

const comeFrom = (x: number, y: number) =>
  css.keyframes({
    from: { opacity: 0, transform: [{ translateX: x }, { translateY: y }] },
    to: { opacity: 1, transform: [{ translateX: 0 }, { translateY: 0 }] },
  });
const RISE = comeFrom(0, 25);
const FROM_LEFT = comeFrom(-25, 0);
const FROM_RIGHT = comeFrom(25, 0);
const FADE = css.keyframes({ from: { opacity: 0 }, to: { opacity: 1 } });

const entrance =
  (animationName: typeof RISE) =>
  (duration: Millis, delay: Millis = 0): CSSAnimationProperties => ({
    animationName,
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: SOFTLY,
    animationFillMode: 'backwards',
  });

export const rise = entrance(RISE);
export const comeFromLeft = entrance(FROM_LEFT);
export const comeFromRight = entrance(FROM_RIGHT);
export const fadeIn = entrance(FADE);
