import { StyleSheet, Text, View } from 'react-native';
import type { TextLine, TextLinesProps } from './textLinesProps';

/** Tells how a text breaks into lines. An input doesn't say, so an unseen copy is laid out over it. */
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

/** The blank at which a line breaks counts as a part of it, and is nothing to strike. */
function withoutLastBlank({ text, ...line }: TextLine & { text: string }): TextLine {
  const share = text.trimEnd().length / text.length || 1;
  return { ...line, width: line.width * share };
}

const styles = StyleSheet.create({
  over: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
});
