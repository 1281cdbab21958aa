import { useWindowDimensions } from 'react-native';

/** Whether this is a phone in landscape format. Picture and text are then beside each other. */
export function useLandscapePhone(): boolean {
  const { width, height } = useWindowDimensions();
  return height < 480 && width > 560;
}
