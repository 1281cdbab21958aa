/** The phone's own fonts. */
export const SYSTEM_SANS = 'sans-serif';
export const SYSTEM_SERIF = 'serif';
