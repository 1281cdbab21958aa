import { useWindowDimensions } from 'react-native';

/** Narrower than any phone: a page of a browser at twice its size. What only adorns gives way to words. */
export const useNarrow = (): boolean => useWindowDimensions().width < 280;
