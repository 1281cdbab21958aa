import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';
import { useTheme } from '@/theme/useTheme';
import { useWindowHeight } from '@/ui/window/useWindowHeight';
import { useBackdropOn } from './useBackdropOn';

const FILE = laterFile<typeof import('./Backdrop')>(
  () => import('./Backdrop'),
  Platform.OS === 'web' ? undefined : () => require('./Backdrop'),
);

/** Every theme with decorations has something behind Today. */
const useFile = () => FILE.use(useTheme().plus !== null);

/** What a theme draws behind Today. */
export function TodayBackdrop() {
  const file = useFile();
  const crazy = useBackdropOn();
  const height = useWindowHeight();
  return file && <file.Backdrop crazy={crazy} h={height} />;
}

/** Lets notes that scroll away fade into it. A phone does so by itself. */
export function TodayEdge() {
  const file = useFile();
  return Platform.OS === 'web' && file ? <file.FadedEdge /> : null;
}
