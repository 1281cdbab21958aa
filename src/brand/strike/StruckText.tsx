import { type StyleProp, Text, type TextStyle, View } from 'react-native';
import { DoneStrike } from './DoneStrike';

/** A text that is struck through. */
export function StruckText({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  return (
    <View>
      <Text style={style}>{text}</Text>
      <DoneStrike done style={style}>
        {text}
      </DoneStrike>
    </View>
  );
}
