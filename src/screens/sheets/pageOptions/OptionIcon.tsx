import { useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';

type OptionIconProps = {
  icon: Ionicon;
  /** The row has nothing to do now. */
  dimmed?: boolean;
  destructive?: boolean;
};

/** The icon of a row in the page options. */
export function OptionIcon({ icon, dimmed, destructive }: OptionIconProps) {
  const { colors } = useTheme();
  const ink = destructive ? colors.destructive : colors.accentText;
  return <Icon fallback={icon} size={20} color={dimmed ? colors.outline : ink} />;
}
