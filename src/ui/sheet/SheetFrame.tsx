import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { SheetFrameProps } from './sheetFrameProps';

/** The phone draws the sheet itself, as high as its content. */
export function SheetFrame({ children }: SheetFrameProps) {
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  return <View style={{ maxHeight: height * 0.9, paddingBottom: bottom }}>{children}</View>;
}
