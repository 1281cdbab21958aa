import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';
import { useTheme } from '@/theme/useTheme';
import { useWindowHeight } from '@/ui/window/useWindowHeight';
import { useBackdropOn } from './useBackdropOn';

const FILE = lazyFile<typeof import('./Backdrop')>(
  () => import('./Backdrop'),
  Platform.OS === 'web' ? undefined : () => require('./Backdrop'),
);

/** Loads the backdrops only for themes with decorations: no other has one. */
const useFile = () => FILE.use(useTheme().plus !== null);

export function TodayBackdrop() {
  const file = useFile();
  const crazy = useBackdropOn();
  const height = useWindowHeight();
  return file && <file.Backdrop crazy={crazy} h={height} />;
}

/** Notes that scroll away fade into this. Phones have a fading edge of their own. */
export function TodayEdge() {
  const file = useFile();
  return Platform.OS === 'web' && file ? <file.FadedEdge /> : null;
}
