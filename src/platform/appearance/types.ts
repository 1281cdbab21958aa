/** Tells the platform's own controls and dialogs whether to be dark; null lets the phone decide. */
export type SetScheme = (scheme: 'light' | 'dark' | null) => void;

/** Whether the user asked the phone for text of high contrast. */
export type WantsHighContrast = () => Promise<boolean>;

/** Gives what the platform draws itself the theme's colours, by the names of their roles. */
export type DressSurroundings = (colors: Readonly<Record<string, string>>) => void;
