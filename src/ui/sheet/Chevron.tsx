import { useTheme } from '@/theme/useTheme';
import { Icon } from '../Icon';

/** Marks a row that opens another screen, or leads out of the application. */
export function Chevron() {
  const { colors } = useTheme();
  return <Icon fallback="chevron-forward" size={16} color={colors.outline} />;
}
