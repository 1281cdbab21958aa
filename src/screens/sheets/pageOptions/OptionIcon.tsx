import { useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';

type OptionIconProps = {
  icon: Ionicon;
  /** There is nothing for the row to do. */
  dimmed?: boolean;
  destructive?: boolean;
};

/** Stands in front of a row of the page options. */
export function OptionIcon({ icon, dimmed, destructive }: OptionIconProps) {
  const { colors } = useTheme();
  const ink = destructive ? colors.destructive : colors.accentText;
  return <Icon fallback={icon} size={20} color={dimmed ? colors.outline : ink} />;
}
