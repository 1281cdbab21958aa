import { useMemo } from 'react';
import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { toSpans } from '@/model/inlineMarks';
import { useTheme } from '@/theme/useTheme';
import { inlineLooks } from './field/inlineLooks';
import { piecesOf } from './field/pieces';

type InlineTextProps = {
  /** The stored text. */
  text: string;
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
  onTextLayout?: TextProps['onTextLayout'];
};

/** Text of a note as it is read. */
export function InlineText({ text, ...rest }: InlineTextProps) {
  const looks = inlineLooks(useTheme());
  const pieces = useMemo(() => piecesOf(toSpans(text)), [text]);
  return (
    <Text {...rest}>
      {pieces.map(({ text: shown, style }, index) =>
        style ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place and text.
          <Text key={index} style={looks[style]}>
            {shown}
          </Text>
        ) : (
          shown
        ),
      )}
    </Text>
  );
}
