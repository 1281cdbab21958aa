import type { ScrollViewProps } from 'react-native';

/** For a list with something behind it: what scrolls away at its top grows fainter on the way. */
export const TOP_FADE: ScrollViewProps = { fadingEdgeLength: { start: 22, end: 0 } };
