import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTheme } from '@/theme/useTheme';
import { useTodayKey } from '@/ui/useTodayKey';
import { DayView } from './DayView';

export function TodayScreen() {
  const { colors } = useTheme();
  const insets = useSafeAreaInsets();
  const today = useTodayKey();
  return (
    <View style={{ flex: 1, backgroundColor: colors.background, paddingTop: insets.top }}>
      <DayView key={today} dayKey={today} isToday writable />
    </View>
  );
}
