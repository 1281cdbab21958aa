import { Text } from 'react-native';
import { splitWords } from '../field/pieces';

/** Paints the words of a text, and not the blanks between them. */
export function markedWords(text: string, color: string) {
  return splitWords(text).map((part, index) =>
    part.trim() ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: a part is nothing but its place and text.
      <Text key={index} style={{ backgroundColor: color }}>
        {part}
      </Text>
    ) : (
      part
    ),
  );
}
