import type { ScrollViewProps, ViewStyle } from 'react-native';

const MASK = { maskImage: 'linear-gradient(transparent, #000 22px)' };

export const TOP_FADE: ScrollViewProps = { style: MASK as ViewStyle };
