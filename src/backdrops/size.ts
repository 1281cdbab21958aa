/** The size of a backdrop. */
export type Size = { readonly w: number; readonly h: number };
