import { useTheme } from '@/theme/useTheme';
import { Icon } from '../Icon';

/** The check mark of a row in a list with multiple choice. The row's label must say the state, too. */
export function PickMark({ picked }: { picked: boolean }) {
  const { colors } = useTheme();
  return (
    <Icon
      md={picked ? 'check-circle' : 'checkbox-blank-circle-outline'}
      size={24}
      color={picked ? colors.accentText : colors.outline}
    />
  );
}
