import { AccessibilityInfo, Appearance } from 'react-native';

/** Tells the platform's own controls and dialogs whether to be dark; null lets the phone decide. */
export function setPhoneScheme(scheme: 'light' | 'dark' | null): void {
  Appearance.setColorScheme(scheme ?? 'auto');
}

/** Whether the user asked the phone for text of high contrast. */
export async function wantsHighContrast(): Promise<boolean> {
  return AccessibilityInfo.isHighTextContrastEnabled().catch(() => false);
}
