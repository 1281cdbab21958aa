import type { StyleProp, ViewStyle } from 'react-native';
import type { Colour } from '@/theme/colour';
import { Icon, type Ionicon } from './Icon';
import { Touchable } from './Touchable';

type IconButtonProps = {
  label: string;
  icon: Ionicon;
  size: number;
  color: Colour;
  /** Extends the touch area beyond its edges. */
  reach: number;
  /** The radius of the ripple: half the button's height. */
  radius: number;
  style: StyleProp<ViewStyle>;
  disabled?: boolean;
  onPress: () => void;
};

export function IconButton({ label, icon, size, color, reach, radius, ...rest }: IconButtonProps) {
  return (
    <Touchable role="button" aria-label={label} hitSlop={reach} borderless={radius} {...rest}>
      <Icon fallback={icon} size={size} color={color} />
    </Touchable>
  );
}
