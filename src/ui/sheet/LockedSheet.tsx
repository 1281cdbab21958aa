import { View } from 'react-native';
import { useTheme } from '@/theme/useTheme';

/** What a sheet shows of a page that is locked: nothing. */
export function LockedSheet() {
  const { colors } = useTheme();
  return (
    <View
      accessible
      aria-label="Locked page"
      style={{ flex: 1, backgroundColor: colors.groupedBackground }}
    />
  );
}
