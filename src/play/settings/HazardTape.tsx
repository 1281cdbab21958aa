import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type HazardTapeProps = {
  height: number;
  /** The distance from one black stripe to the next. */
  step: number;
  style?: StyleProp<ViewStyle>;
};

/** Yellow tape with slanted black stripes. `style` sets its position and width. */
export const HazardTape = ({ height, step, style }: HazardTapeProps) => (
  <View
    style={[
      styles.tape,
      {
        height,
        backgroundImage: `repeating-linear-gradient(125deg, #111111 0 ${step / 2}px, #FACC15 ${step / 2}px ${step}px)`,
      },
      style,
    ]}
  />
);

const styles = StyleSheet.create({ tape: { overflow: 'hidden', backgroundColor: '#FACC15' } });
