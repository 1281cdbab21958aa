import { View } from 'react-native';

type PoolProps = { color: string; opacity: number; r: number };

/** A round light that fades out towards its rim, `r` from its middle. Its colour has six digits. */
export const Pool = ({ color, opacity, r }: PoolProps) => (
  <View
    style={{
      width: 2 * r,
      height: 2 * r,
      opacity,
      backgroundImage: `radial-gradient(circle closest-side, ${color}, ${color}00)`,
    }}
  />
);
