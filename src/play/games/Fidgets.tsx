import { StyleSheet, View } from 'react-native';
import { Card } from '../cards/Card';
import { BubbleWrap } from './BubbleWrap';
import { BUBBLE_SKIN } from './bubbleSkin';
import { ClickSlider } from './ClickSlider';
import { ClickySwitch } from './ClickySwitch';
import { Spinner } from './Spinner';

/** Small toys that only feel good to touch. */
export const Fidgets = () => (
  <Card title="🫧 FIDGETS" skin={BUBBLE_SKIN}>
    <BubbleWrap />
    <View style={styles.row}>
      <ClickySwitch />
      <Spinner />
    </View>
    <ClickSlider />
  </Card>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    marginTop: 18,
    marginBottom: 16,
  },
});
