import { ActivityIndicator } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { Row } from '@/ui/sheet/Row';

/** A placeholder for rows that are still loading from the server. */
export function LoadingRow() {
  const { colors } = useTheme();
  return (
    <Row
      label="Loading…"
      right={<ActivityIndicator aria-hidden size="small" color={colors.secondary} />}
    />
  );
}
