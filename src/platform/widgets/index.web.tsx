// Browsers have no widgets. These components imitate the home screen's layout, to show widgets in the gallery.

import { createContext, useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { BoxProps, PictureProps, PreviewProps, WidgetHost, WordsProps } from './types';

const FontScale = createContext(1);

const size = (of: number | 'match_parent' | undefined) => (of === 'match_parent' ? '100%' : of);

export function Box({ style = {}, label, children }: BoxProps) {
  const { flex, width, height, ...same } = style;
  return (
    <View
      aria-label={label}
      role={label ? 'group' : undefined}
      style={[styles.box, same, { width: size(width), height: size(height) }, flex && styles.free]}
    >
      {children}
    </View>
  );
}

export function Words({ text, size: wanted, color, font, lines, spacing = 0, style }: WordsProps) {
  const fontSize = wanted * useContext(FontScale);
  const letters = { color, fontSize, fontFamily: font, letterSpacing: spacing * fontSize };
  return (
    <Text numberOfLines={lines} style={[styles.words, style, letters]}>
      {text}
    </Text>
  );
}

export const Picture = ({ svg, width, height, style }: PictureProps) => (
  <View style={[style, { width, height }]}>
    <img
      alt=""
      width={width}
      height={height}
      src={`data:image/svg+xml,${encodeURIComponent(svg)}`}
    />
  </View>
);

export const widgetHost: WidgetHost = {
  exists: false,
  listen: () => {},
  setUpWith: () => {},
  onScreenChange: () => () => {},
  redraw: async () => {},
};

export const WidgetPreview = ({ drawing, width, height, fontScale = 1 }: PreviewProps) => (
  <FontScale value={fontScale}>
    <View style={{ width, height, overflow: 'hidden' }}>{drawing}</View>
  </FontScale>
);

const styles = StyleSheet.create({
  box: { alignItems: 'flex-start', flexShrink: 0, maxWidth: '100%' },
  free: { flexGrow: 1, flexShrink: 1, minWidth: 0 },
  words: { flexShrink: 1, maxWidth: '100%' },
});
