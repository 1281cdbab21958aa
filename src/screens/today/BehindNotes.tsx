import { StyleSheet, View } from 'react-native';
import { TodayBackdrop } from '@/backdrops/TodayBackdrop';
import { useTheme } from '@/theme/useTheme';

/** The layers behind all of Today, from the lowest up. */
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
