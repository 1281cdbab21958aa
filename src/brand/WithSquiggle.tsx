import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { MINI_SQUIGGLE, MiniSquiggle } from './MiniSquiggle';

type WithSquiggleProps = { text: string; style?: StyleProp<TextStyle> };

const THIN_SPACE = '\u2009';

/** A text that ends in a squiggle, which stays on the same line as the last word. */
export function WithSquiggle({ text, style }: WithSquiggleProps) {
  return (
    <Text style={style}>
      {text}
      {THIN_SPACE}
      <View style={styles.inline}>
        <MiniSquiggle />
      </View>
    </Text>
  );
}

const LEFT = 1;
const BELOW = 2;

// On Android a view within a text needs an explicit size.
const styles = StyleSheet.create({
  inline: {
    width: MINI_SQUIGGLE.width + LEFT,
    height: MINI_SQUIGGLE.height + BELOW,
    paddingLeft: LEFT,
    paddingBottom: BELOW,
  },
});
