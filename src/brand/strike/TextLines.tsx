import { StyleSheet, Text, View } from 'react-native';
import type { TextLine, TextLinesProps } from './textLinesProps';

/**
 * Measures the lines of a text with an invisible copy over it, as a text input doesn't tell how it breaks
 * lines.
 */
export function TextLines({ children, style, onLines }: TextLinesProps) {
  return (
    <View style={styles.over} aria-hidden importantForAccessibility="no-hide-descendants">
      <Text
        style={style}
        onTextLayout={({ nativeEvent }) => onLines(nativeEvent.lines.map(withoutLastBlank))}
      >
        {children}
      </Text>
    </View>
  );
}

/** Excludes the space at the end of a line, which shouldn't be struck through. */
function withoutLastBlank({ text, ...line }: TextLine & { text: string }): TextLine {
  const share = text.trimEnd().length / text.length || 1;
  return { ...line, width: line.width * share };
}

const styles = StyleSheet.create({
  over: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
});
