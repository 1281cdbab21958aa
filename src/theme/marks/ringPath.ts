import { around, type Point } from './pathShapes';

export type RingStyle = keyof typeof RINGS;

/** The ring around a day in the calendar, as a path in a box 40 wide and 36 high. */
export const ringPath = (style: RingStyle): string => RINGS[style];

/** A circle that ends just before its start, so that it can be animated as one stroke. */
function round(radius: number): string {
  const top = 18 - radius;
  return `M20 ${top}A${radius} ${radius} 0 1 1 19.9 ${top}Z`;
}

function starRing(): string {
  const centre: Point = [20, 19.5];
  const points = Array.from({ length: 10 }, (_, i) =>
    around(centre, i % 2 === 0 ? 19.5 : 11.5, i * 36 - 90)
      .map((value) => Math.round(value * 10) / 10)
      .join(' '),
  );
  return `M${points.join('L')}Z`;
}

const RINGS = {
  brackets: 'M10 4H5V32H10M30 4H35V32H30',
  pill: 'M11 4H29A8 8 0 0 1 37 12V24A8 8 0 0 1 29 32H11A8 8 0 0 1 3 24V12A8 8 0 0 1 11 4Z',
  heart:
    'M20 34C8 26 2 19.5 2 12C2 6.6 6 3 11 3C15.2 3 18.4 5 20 8.5C21.6 5 24.8 3 29 3C34 3 38 6.6 38 12C38 19.5 32 26 20 34Z',
  pixel: 'M9 3H31V6H35V30H31V33H9V30H5V6H9Z',
  diamond: 'M20 1L38 18L20 35L2 18Z',
  blob: 'M21 2C31 1.5 38 8.5 37 18C36 28 28.5 35 19 34C9 33 2 27 3 17C4 8 11.5 2.5 21 2Z',
  sun: `${round(12)}M20 0V2.5M20 33.5V36M4 18H1.5M36 18H38.5M8.5 6.5L6.8 4.8M31.5 6.5L33.2 4.8M8.5 29.5L6.8 31.2M31.5 29.5L33.2 31.2`,
  catEars: 'M9.5 9.5L8 1.5L15.5 5.5A14 14 0 0 1 24.5 5.5L32 1.5L30.5 9.5A14 14 0 1 1 9.5 9.5Z',
  double: round(17) + round(13),
  star: starRing(),
  crosshair: `${round(15)}M20 0V7M20 29V36M2 18H8.5M31.5 18H38`,
  donut: `${round(17)}${round(11)}M16.4 4L18.8 4.4M31.3 10.2L33 11.8M31.8 26.5L29.6 27.5M15.9 31.2L13.6 30.7M5.7 18.7L6.4 16.4`,
  orbit: `${round(12)}M7.6 15.6A19 7.5 -18 1 0 28.6 8.8`,
} satisfies Readonly<Record<string, string>>;
