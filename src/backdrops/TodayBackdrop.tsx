import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';
import { useTheme } from '@/theme/useTheme';
import { useBackdropOn } from './useBackdropOn';

const FILE = laterFile<typeof import('./Backdrop')>(
  () => import('./Backdrop'),
  Platform.OS === 'web' ? undefined : () => require('./Backdrop'),
);

/** What a theme draws behind Today. Every theme with decorations has something there. */
export function TodayBackdrop() {
  const { plus } = useTheme();
  const crazy = useBackdropOn();
  const file = FILE.use(plus !== null);
  return plus && file && <file.default crazy={crazy} />;
}
