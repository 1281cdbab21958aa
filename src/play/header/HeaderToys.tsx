import { StyleSheet, View } from 'react-native';
import { CoinJar } from './CoinJar';
import { StreakFlame } from './StreakFlame';

/** The toys beside the application's name. */
export const HeaderToys = () => (
  <View style={styles.toys}>
    <StreakFlame />
    <CoinJar />
  </View>
);

const styles = StyleSheet.create({
  // Negative margins, because the buttons have padding: the whole header must fit into a window 360 wide.
  toys: { flexDirection: 'row', marginLeft: -6, marginRight: -14 },
});
