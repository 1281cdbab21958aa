import { StyleSheet, View } from 'react-native';
import { CoinJar } from './CoinJar';
import { StreakFlame } from './StreakFlame';

/** What stands beside the application's name. */
export const HeaderToys = () => (
  <View style={styles.toys}>
    <StreakFlame />
    <CoinJar />
  </View>
);

const styles = StyleSheet.create({
  // Together with the name and the buttons they fit a window 360 wide: the buttons bring air of their own.
  toys: { flexDirection: 'row', marginLeft: -6, marginRight: -14 },
});
