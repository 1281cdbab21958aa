import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { TabHeader } from '../TabHeader';

/** The home of the user's pages. */
export function PagesScreen() {
  const { colors } = useTheme();
  return (
    <View style={[styles.fill, { backgroundColor: colors.background }]}>
      <TabHeader title="Pages" />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
