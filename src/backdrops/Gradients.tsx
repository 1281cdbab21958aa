import { useId } from 'react';
import { Circle, Defs, LinearGradient, RadialGradient, Rect, Stop } from 'react-native-svg';

type Light = {
  readonly color: string;
  /** At its middle; at its rim nothing is left of it. */
  readonly opacity: number;
  readonly x: number;
  readonly y: number;
  readonly r: number;
};

/** A round light in a drawing. */
export function Light({ color, opacity, x, y, r }: Light) {
  const id = useId();
  return (
    <>
      <Defs>
        <RadialGradient id={id} gradientUnits="userSpaceOnUse" cx={x} cy={y} r={r} fx={x} fy={y}>
          <Stop offset="0" stopColor={color} stopOpacity={opacity} />
          <Stop offset="1" stopColor={color} stopOpacity={0} />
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
  /** From the top down: how far along, in which colour, and how strong. */
  readonly stops: readonly (readonly [offset: number, color: string, opacity: number])[];
};

/** A stripe across a drawing whose colour changes from its top to its bottom. */
export function Band({ y, width, height, stops }: BandProps) {
  const id = useId();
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
