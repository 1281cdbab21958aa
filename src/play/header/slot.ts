/** The size of each toy beside the application's name. `art` is the height of its drawing, which is at the bottom. */
export const SLOT = { width: 34, height: 44, art: 36 } as const;
