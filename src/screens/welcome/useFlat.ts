import { useWindowDimensions } from 'react-native';

/** Whether this is a phone on its side: there, what else stands below each other stands side by side. */
export function useFlat(): boolean {
  const { width, height } = useWindowDimensions();
  return height < 480 && width > 560;
}
