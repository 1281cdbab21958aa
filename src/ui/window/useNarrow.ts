import { useWindowDimensions } from 'react-native';

/** Narrower than any phone: a page of a browser at twice its size. What only adorns gives way to words. */
export const useNarrow = (): boolean => useWindowDimensions().width < WIDTH_OF_A_PHONE;

/** As few words as there fit in a line, which large type does to a phone as well. */
export function useFewWords(): boolean {
  const { width, fontScale } = useWindowDimensions();
  return width / fontScale < WIDTH_OF_A_PHONE;
}

const WIDTH_OF_A_PHONE = 280;
