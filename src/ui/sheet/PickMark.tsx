import { useTheme } from '@/theme/useTheme';
import { Icon } from '../Icon';

/** On a row of which several can be picked; its label says it too. */
export function PickMark({ picked }: { picked: boolean }) {
  const { colors } = useTheme();
  return (
    <Icon
      md={picked ? 'check-circle' : 'checkbox-blank-circle-outline'}
      size={24}
      color={picked ? colors.accentText : colors.checkDone}
    />
  );
}
