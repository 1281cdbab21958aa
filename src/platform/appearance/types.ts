/** Tells the platform's own controls and dialogs whether to be dark; null lets the phone decide. */
export type SetScheme = (scheme: 'light' | 'dark' | null) => void;

/** Whether high-contrast text is on in the phone's settings. */
export type WantsHighContrast = () => Promise<boolean>;

/**
 * Applies the theme's colours to what the platform draws itself, such as focus outlines. Keys as in
 * `Palette`.
 */
export type DressSurroundings = (colors: Readonly<Record<string, string>>) => void;
