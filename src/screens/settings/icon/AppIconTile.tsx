import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { AppIcon } from '@/surfaces/appIcon/appIcons';
import { useTheme } from '@/theme/useTheme';

type AppIconTileProps = { icon: AppIcon; size: number };

/** An icon of the application, much as the phone cuts it out. */
export function AppIconTile({ icon, size }: AppIconTileProps) {
  const { colors } = useTheme();
  const shape = { width: size, height: size, borderRadius: size * 0.2234375 };
  const picture = size * BLEED;
  const offset = (size - picture) / 2;
  return (
    <View
      aria-hidden
      style={[styles.tile, shape, { backgroundColor: icon.ground, borderColor: colors.divider }]}
    >
      <Image
        source={PICTURES[icon.id] ?? ORIGINAL}
        resizeMethod="resize"
        style={{ position: 'absolute', left: offset, top: offset, width: picture, height: picture }}
      />
    </View>
  );
}

/** Phones show the middle 72 of a picture's 108 units, and move the rest behind the edges. */
const BLEED = 108 / 72;

const ORIGINAL: ImageSourcePropType = require('../../../../assets/icon-front.png');

const PICTURES: Readonly<Record<string, ImageSourcePropType>> = {
  midnight: require('../../../../assets/icons/midnight.png'),
  gold: require('../../../../assets/icons/gold.png'),
  instaglow: require('../../../../assets/icons/instaglow.png'),
  fyp: require('../../../../assets/icons/fyp.png'),
  surfer: require('../../../../assets/icons/surfer.png'),
  cat: require('../../../../assets/icons/cat.png'),
  goal: require('../../../../assets/icons/goal.png'),
};

const styles = StyleSheet.create({
  tile: { overflow: 'hidden', borderWidth: StyleSheet.hairlineWidth },
});
