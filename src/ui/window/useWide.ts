import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** From this width on a sidebar replaces the tab bar. */
const SIDEBAR_MIN_WIDTH = 700;
export const SIDEBAR_WIDTH = 280;
export const SIDEBAR_MARGIN = 12;
/** The width of a sheet in a wide window, where it is a dialog. */
export const DIALOG_WIDTH = 460;

function usesSidebar(windowWidth: number): boolean {
  return windowWidth >= SIDEBAR_MIN_WIDTH;
}

export function useWide(): boolean {
  return usesSidebar(useWindowDimensions().width);
}

/** The width that the sidebar takes up at the left, for content that floats over the notes beside it. */
export function useSidebarRoom(): number {
  const { left } = useSafeAreaInsets();
  return useWide() ? left + SIDEBAR_MARGIN + SIDEBAR_WIDTH : 0;
}
