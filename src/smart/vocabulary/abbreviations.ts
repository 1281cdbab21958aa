/** Abbreviations: their full stop doesn't end a sentence. The notation is explained in `wordPattern.ts`. */
export const ABBREVIATIONS = `
  a.m, p.m, e.g, i.e, approx, dr, etc, mr, mrs, ms, mt, no, nr, prof, st, vs
`;
