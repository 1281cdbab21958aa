import { useEscapeKey } from './keyboard/useEscapeKey';
import { useScreenFocus } from './keyboard/useScreenFocus';
import { useKeptSheet } from './useKeptSheet';

export function useBrowserRoutes(): void {
  useEscapeKey();
  useKeptSheet();
  useScreenFocus();
}
