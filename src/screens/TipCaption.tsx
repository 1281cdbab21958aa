import { type StyleProp, Text, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { device } from '@/platform/device';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { useLateFade } from '@/ui/motion/useLateFade';
import { NOT_PRINTED } from '@/ui/notPrinted';
import { markTipSeen } from '@/voice/markTipSeen';
import { TIP_TEXT, type Tip } from '@/voice/tips';

const BY_MOUSE = 'Point at a note for its •••: Save keeps it, and Delete lets it go.';

/** A tip, shown until its cross is tapped. Give the element the tip as its key, too. */
export function TipCaption({ tip, style }: { tip: Tip; style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  const styles = themed(theme);
  const ink = theme.colors.accentSoftText;
  return (
    <Animated.View {...NOT_PRINTED} {...useLateFade(300)} style={[styles.row, style]}>
      <Icon fallback="bulb-outline" size={15} color={ink} />
      <Text style={styles.text}>
        {tip === 'swipe' && !device.hasTouch ? BY_MOUSE : TIP_TEXT[tip]}
      </Text>
      <IconButton
        label="Dismiss tip"
        icon="close"
        size={12}
        color={ink}
        reach={0}
        radius={22}
        style={CROSS}
        onPress={() => markTipSeen(tip)}
      />
    </Animated.View>
  );
}

/** Takes up no more space than its icon, and can be hit well around it. */
const CROSS = { margin: -12, padding: 16, borderRadius: 22 } as const;

const themed = makeStyles(({ brand, colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 10,
    paddingHorizontal: 12,
    borderRadius: 14,
    backgroundColor: colors.accentSoft,
    userSelect: 'none',
  },
  text: { ...brand.address, flex: 1, color: colors.accentSoftText },
}));
