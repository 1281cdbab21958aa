import { Circle, Defs, LinearGradient, RadialGradient, Rect, Stop } from 'react-native-svg';

type Light = {
  readonly color: string;
  /** In the middle. At the rim it is 0. */
  readonly opacity: number;
  readonly x: number;
  readonly y: number;
  readonly r: number;
};

/** The part of the opacity at each offset from the middle. A linear fade would show an edge at the rim. */
const FADES = [
  [0, 1],
  [0.25, 0.84],
  [0.5, 0.5],
  [0.75, 0.16],
  [1, 0],
] as const;

/** A round light in a drawing. */
export function Light({ color, opacity, x, y, r }: Light) {
  const id = `light${color.slice(1)}${Math.round(x)}.${Math.round(y)}`;
  return (
    <>
      <Defs>
        <RadialGradient id={id} gradientUnits="userSpaceOnUse" cx={x} cy={y} r={r} fx={x} fy={y}>
          {FADES.map(([offset, left]) => (
            <Stop key={offset} offset={offset} stopColor={color} stopOpacity={left * opacity} />
          ))}
        </RadialGradient>
      </Defs>
      <Circle cx={x} cy={y} r={r} fill={`url(#${id})`} />
    </>
  );
}

type BandProps = {
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** From top to bottom. */
  readonly stops: readonly (readonly [offset: number, color: string, opacity: number])[];
};

/** A stripe across a drawing whose colour changes from its top to its bottom. */
export function Band({ y, width, height, stops }: BandProps) {
  const id = `band${Math.round(y)}`;
  return (
    <>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          {stops.map(([offset, color, opacity]) => (
            <Stop key={offset} offset={offset} stopColor={color} stopOpacity={opacity} />
          ))}
        </LinearGradient>
      </Defs>
      <Rect y={y} width={width} height={height} fill={`url(#${id})`} />
    </>
  );
}

type SideFadeProps = { readonly color: string; readonly width: number; readonly height: number };

/** Covers the left of a drawing with a colour that fades out to the right. */
export const SideFade = ({ color, width, height }: SideFadeProps) => (
  <>
    <Defs>
      <LinearGradient id="side" x1="0" y1="0" x2="1" y2="0">
        {FADES.map(([offset, left]) => (
          <Stop key={offset} offset={offset} stopColor={color} stopOpacity={left} />
        ))}
      </LinearGradient>
    </Defs>
    <Rect width={width} height={height} fill="url(#side)" />
  </>
);
