import type { StyleProp, ViewStyle } from 'react-native';
import type { Colour } from '@/theme/colour';
import { Icon, type Ionicon } from './Icon';
import { Touchable } from './Touchable';

type IconButtonProps = {
  label: string;
  icon: Ionicon;
  size: number;
  color: Colour;
  /** How far beyond its edges it can be touched. */
  reach: number;
  /** Half its height: the ripple of a press fills a circle. */
  radius: number;
  style: StyleProp<ViewStyle>;
  disabled?: boolean;
  onPress: () => void;
};

/** A button that is nothing but its icon. */
export function IconButton({ label, icon, size, color, reach, radius, ...rest }: IconButtonProps) {
  return (
    <Touchable role="button" aria-label={label} hitSlop={reach} borderless={radius} {...rest}>
      <Icon fallback={icon} size={size} color={color} />
    </Touchable>
  );
}
