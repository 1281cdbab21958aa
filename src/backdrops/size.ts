/** How wide and high a backdrop is. */
export type Size = { readonly w: number; readonly h: number };
