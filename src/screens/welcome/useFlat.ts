import { useWindowDimensions } from 'react-native';

/** Whether this is a phone on its side. Picture and text then stand side by side. */
export function useFlat(): boolean {
  const { width, height } = useWindowDimensions();
  return height < 480 && width > 560;
}
