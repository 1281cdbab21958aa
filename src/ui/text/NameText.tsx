import { Text, type TextProps } from 'react-native';
import { useFewWords } from '../window/useNarrow';

/** The name of something, on one line. In large type it may take more, because one line shows only a word or two. */
export function NameText(text: TextProps) {
  return <Text {...text} numberOfLines={useFewWords() ? 4 : 1} />;
}
