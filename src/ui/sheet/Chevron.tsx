import { useTheme } from '@/theme/useTheme';
import { Icon } from '../Icon';

/** At the right of a row that leads to another screen, or out of the application. */
export function Chevron() {
  const { colors } = useTheme();
  return <Icon fallback="chevron-forward" size={16} color={colors.checkDone} />;
}
