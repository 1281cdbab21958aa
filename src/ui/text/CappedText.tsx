import {
  StyleSheet,
  Text,
  type TextProps,
  type TextStyle,
  useWindowDimensions,
} from 'react-native';

/** The largest factor by which titles grow with the phone's text size. */
const HEADING_MAX_SCALE = 1.6;

type CappedTextProps = TextProps & { maxScale?: number };

/** Text that grows with the phone's text size only up to a limit, for titles that are large already. */
export function CappedText({ style, maxScale = HEADING_MAX_SCALE, ...text }: CappedTextProps) {
  const { fontScale } = useWindowDimensions();
  const scaled = scaleType(StyleSheet.flatten(style) ?? {}, Math.min(fontScale, maxScale));
  return <Text {...text} style={scaled} allowFontScaling={false} />;
}

function scaleType(style: TextStyle, factor: number): TextStyle {
  const scaled: TextStyle = { ...style };
  for (const measure of ['fontSize', 'lineHeight', 'letterSpacing'] as const) {
    const value = style[measure];
    if (typeof value === 'number') Object.assign(scaled, { [measure]: value * factor });
  }
  return scaled;
}
