import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';

/** What is drawn behind the whole of Today, each above the ones before it. */
export const BehindNotes = () => <Paper />;

function Paper() {
  const { colors } = useTheme();
  return <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.background }]} />;
}
