import { StyleSheet, View } from 'react-native';
import { TodayBackdrop } from '@/backdrops/TodayBackdrop';
import { useTheme } from '@/theme/useTheme';

/** What is drawn behind the whole of Today, each above the ones before it. */
export const BehindNotes = () => (
  <>
    <Paper />
    <TodayBackdrop />
  </>
);

function Paper() {
  const { colors } = useTheme();
  return <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.background }]} />;
}
