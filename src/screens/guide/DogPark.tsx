import { View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { MapPin } from '@/editor/segments/location/MapPin';
import { useTheme } from '@/theme/useTheme';

/** An invented map: explaining what a map is needs no request to the network. */
export function DogPark() {
  const { colors } = useTheme();
  return (
    <View>
      <Svg width="100%" height={120} viewBox="0 0 264 120" preserveAspectRatio="xMidYMid slice">
        <Rect width={264} height={120} rx={16} fill={colors.accentSoft} />
        <Path d="M0 92L264 56M78 0V120" stroke={colors.cell} strokeWidth={12} />
      </Svg>
      <MapPin />
    </View>
  );
}
