import Svg, { Circle, Path, Rect } from 'react-native-svg';

/** A drawing that stands for a photo. */
export function SunnyHill() {
  return (
    <Svg width="100%" height={150} viewBox="0 0 264 150" preserveAspectRatio="xMidYMid slice">
      <Rect width={264} height={150} rx={16} fill="#FDE68A" />
      <Circle cx={196} cy={46} r={22} fill="#F59E0B" />
      <Path
        d="M0 112C54 74 106 70 156 92S236 118 264 100V134A16 16 0 0 1 248 150H16A16 16 0 0 1 0 134Z"
        fill="#34D399"
      />
    </Svg>
  );
}
