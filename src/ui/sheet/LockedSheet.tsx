import { View } from 'react-native';
import { useTheme } from '@/theme/useTheme';

/** Replaces the content of a sheet whose page is locked. */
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
