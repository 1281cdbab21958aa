import { useWindowDimensions } from 'react-native';

/** Whether the window is narrower than any phone, as in a zoomed browser. Then decorations make room for text. */
export const useNarrow = (): boolean => useWindowDimensions().width < WIDTH_OF_A_PHONE;

/** Whether only a few words fit in a line: in a narrow window, or with large type. */
export function useFewWords(): boolean {
  const { width, fontScale } = useWindowDimensions();
  return width / fontScale < WIDTH_OF_A_PHONE;
}

const WIDTH_OF_A_PHONE = 280;
