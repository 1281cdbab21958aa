import { View } from 'react-native';

type PoolProps = { color: string; opacity: number; r: number };

/** A round light that fades out towards its rim. `color` must have six digits. */
export function Pool({ color, opacity, r }: PoolProps) {
  // An opacity in the colour, unlike one in the style, costs no layer.
  const strength = Math.round(255 * opacity)
    .toString(16)
    .padStart(2, '0');
  return (
    <View
      style={{
        width: 2 * r,
        height: 2 * r,
        backgroundImage: `radial-gradient(circle closest-side, ${color}${strength}, ${color}00)`,
      }}
    />
  );
}
