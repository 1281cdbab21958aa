import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** From this width on a sidebar takes the place of the tab bar. */
const SIDEBAR_MIN_WIDTH = 700;
export const SIDEBAR_WIDTH = 280;
export const SIDEBAR_MARGIN = 12;

function usesSidebar(windowWidth: number): boolean {
  return windowWidth >= SIDEBAR_MIN_WIDTH;
}

export function useWide(): boolean {
  return usesSidebar(useWindowDimensions().width);
}

/** What a sidebar takes from the left, for what lies over the notes beside it. */
export function useSidebarRoom(): number {
  const { left } = useSafeAreaInsets();
  return useWide() ? left + SIDEBAR_MARGIN + SIDEBAR_WIDTH : 0;
}
