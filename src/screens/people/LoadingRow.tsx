import { ActivityIndicator } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { Row } from '@/ui/sheet/Row';

/** Stands for what the server is yet to tell. */
export function LoadingRow() {
  const { colors } = useTheme();
  return (
    <Row
      label="Loading…"
      right={<ActivityIndicator aria-hidden size="small" color={colors.secondary} />}
    />
  );
}
