import { useMemo } from 'react';
import Svg from 'react-native-svg';
import { parkMiller } from '@/model/draws';
import { PenStroke } from '@/theme/marks/PenStroke';
import { useAccent, useTheme } from '@/theme/useTheme';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { Moving } from '../moving/Moving';
import { SLOW_FPS } from '../moving/movingProps';
import { useBeat } from '../moving/useBeat';
import type { Size } from '../size';

const TWINKLE = makeKeyframes(14, (progress) => ({
  // Faint, as words may be over it.
  opacity: 0.05 + 0.15 * Math.sin(Math.PI * progress) ** 2,
}));

export function Stars({ w, h }: Size) {
  const { colors } = useTheme();
  const stars = useMemo(() => {
    const draw = parkMiller(7);
    return Array.from({ length: 22 }, () => {
      const left = draw() * w;
      const top = draw() * h;
      const ahead = draw();
      return { left, top, ahead, size: draw() > 0.8 ? 3 : 2 };
    });
  }, [w, h]);
  return stars.map(({ left, top, ahead, size }) => (
    <Moving
      key={left}
      keyframes={TWINKLE}
      seconds={3.5}
      fps={SLOW_FPS}
      ahead={ahead}
      style={{
        left,
        top,
        width: size,
        height: size,
        borderRadius: size / 2,
        backgroundColor: colors.text,
      }}
    />
  ));
}

const TAIL = 70;

/** Flies once every nine seconds. */
export function ShootingStar({ w, h }: Size) {
  const accent = useAccent();
  const flight = useMemo(() => {
    // The tail points along the flight.
    const degrees = (-Math.atan2(0.22 * h, 0.8 * w) * 180) / Math.PI;
    return makeKeyframes(12, (progress) => ({
      opacity: 0.55 * Math.sin(Math.PI * progress),
      x: w * (0.95 - 0.8 * progress),
      y: h * (0.06 + 0.22 * progress),
      degrees,
    }));
  }, [w, h]);
  return (
    <Moving
      keyframes={flight}
      seconds={0.81}
      beat={useBeat(9)}
      style={{
        width: TAIL,
        height: 2,
        borderRadius: 1,
        backgroundImage: `linear-gradient(to right, ${accent}, ${accent}00)`,
      }}
    />
  );
}

/** From one crest to the next. */
const WAVE = 37;
/** By two whole waves: each crest ends where another was, so the animation can loop. */
const ROLL = makeKeyframes(1, (progress) => ({ x: -2 * WAVE * progress }));

/** A wave that rolls on below the still ones of the aura. */
export function Waves({ w, h }: Size) {
  const accent = useAccent();
  const count = Math.ceil(w / WAVE) + 2;
  return (
    <Moving keyframes={ROLL} seconds={6} style={{ top: 0.72 * h + 116 }}>
      <Svg width={count * WAVE} height={28}>
        <PenStroke
          d={`M0 14${'c6.3 -8 12.2 -8 18.5 0s12.2 8 18.5 0'.repeat(count)}`}
          stroke={accent}
          strokeWidth={3}
          strokeOpacity={0.18}
        />
      </Svg>
    </Moving>
  );
}

const GLINT = 90;

/** A light that glides over the whole window. */
export function Glint({ w, h }: Size) {
  const pass = useMemo(
    () =>
      makeKeyframes(16, (progress) => ({
        opacity: 0.07 * Math.sin(Math.PI * progress),
        x: w * (-0.6 + 1.8 * progress),
        degrees: 20,
      })),
    [w],
  );
  return (
    <Moving
      keyframes={pass}
      seconds={2.1}
      beat={useBeat(7)}
      style={{
        top: -0.2 * h,
        width: GLINT,
        height: 1.4 * h,
        backgroundImage: 'linear-gradient(to right, #FFFFFF00, #FFFFFF, #FFFFFF00)',
      }}
    />
  );
}
