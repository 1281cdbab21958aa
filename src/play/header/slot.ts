/** The room of each thing beside the application's name; what is drawn in it stands on its bottom. */
export const SLOT = { width: 34, height: 44, art: 36 } as const;
