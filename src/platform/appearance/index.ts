import { AccessibilityInfo, Appearance } from 'react-native';
import type { DressSurroundings, SetScheme, WantsHighContrast } from './types';

export const setScheme: SetScheme = (scheme) => Appearance.setColorScheme(scheme ?? 'auto');

export const wantsHighContrast: WantsHighContrast = () =>
  AccessibilityInfo.isHighTextContrastEnabled().catch(() => false);

// The phone's dialogs and focus marks follow its own scheme and take no colours.
export const dressSurroundings: DressSurroundings = () => {};
