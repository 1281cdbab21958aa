import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { StruckText } from '@/brand/strike/StruckText';
import { useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon } from '@/ui/Icon';
import { artStyles } from './artStyles';
import { Text } from './Text';

type ItemProps = { text: string; done?: boolean; style?: StyleProp<TextStyle> };

/** A checklist item in a picture. */
export function Item({ text, done = false, style }: ItemProps) {
  const styles = artStyles(useTheme());
  const { fontScale } = useWindowDimensions();
  // Undoes the phone's text size, as `allowFontScaling={false}` does in `Text`: the strike line
  // measures the text as the phone renders it.
  const { fontSize, lineHeight } = styles.text;
  const fixed = { fontSize: fontSize / fontScale, lineHeight: lineHeight / fontScale };
  return (
    <View style={sizes.item}>
      <Circle done={done} />
      <View style={sizes.text}>
        {done ? (
          <StruckText text={text} style={[styles.text, styles.done, fixed, style]} />
        ) : (
          <Text style={[styles.text, style]}>{text}</Text>
        )}
      </View>
    </View>
  );
}

function Circle({ done }: { done: boolean }) {
  const { colors } = useTheme();
  const color = done ? colors.accent : colors.outline;
  return (
    <View style={[sizes.circle, { borderColor: color }, done && { backgroundColor: color }]}>
      {done && <Icon md="check" size={12} color={colors.onAccent} />}
    </View>
  );
}

const sizes = StyleSheet.create({
  item: { flexDirection: 'row', gap: 10, marginTop: 8 },
  text: { flexShrink: 1 },
  circle: { ...circle(18), borderWidth: 1.5 },
});
