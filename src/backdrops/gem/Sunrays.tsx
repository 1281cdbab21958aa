import Svg, { G, Path } from 'react-native-svg';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { gently } from '@/ui/motion/motionCurves';
import { Moving } from '../moving/Moving';
import { SLOW_FPS } from '../moving/movingProps';
import { useBeat } from '../moving/useBeat';
import { raysPath } from '../raysPath';
import type { Size } from '../size';

/** The fan is drawn this many times smaller than shown: that makes it soft and takes less memory. */
const SHRUNK = 4;

const RAYS = 16;
/** Turned by this, from one ray to the next, the fan looks the same as before. */
const STEP = 360 / RAYS;

/** Each frame of the turn is expensive, because the fan fills the window. So it turns by one ray, then rests. */
const TURN_EVERY_SECONDS = 20;
const TURN_SECONDS = 5;
const TURN = makeKeyframes(12, (progress) => ({
  scale: SHRUNK,
  degrees: STEP * (gently(progress) - 0.5),
}));

const SOFT_EDGE = [1.6, 1.3, 1, 0.7, 0.4];

/** Sun that turns slowly above a royal hot dog. */
export function Sunrays({ w, h }: Size) {
  const beat = useBeat(TURN_EVERY_SECONDS);
  // The part of the fan that is visible while it turns by half a step to either side.
  const lean = (STEP / 2) * (Math.PI / 180);
  const above = 0.05 * h;
  const half = ((w / 2) * Math.cos(lean) + (h + above) * Math.sin(lean)) / SHRUNK;
  const reach = ((h + above) * Math.cos(lean) + (w / 2) * Math.sin(lean)) / SHRUNK;
  return (
    <Moving
      keyframes={TURN}
      beat={beat}
      seconds={TURN_SECONDS}
      fps={SLOW_FPS}
      style={{ left: w / 2 - half, top: -above, transformOrigin: 'top' }}
    >
      <Svg width={2 * half} height={reach}>
        <G fill="#F5C542" fillOpacity={0.1 / SOFT_EDGE.length}>
          {SOFT_EDGE.map((width) => (
            <Path key={width} d={raysPath(half, 0, 2 * reach, RAYS, (width * Math.PI) / 25.6)} />
          ))}
        </G>
      </Svg>
    </Moving>
  );
}
